#include "match/start/PlayerViewDataBuilder.h"

#include <gtest/gtest.h>

#include "model/AccountManager.h"
#include "services/texts/UtilityService.h"

using enum PlayerGameID;

TEST(PlayerViewDataBuilder, SeatsTheAccountAndNamesTheOthersInTurn) {
  ServiceLocator::Init();
  auto account = std::make_shared<AccountManager>();
  account->userModel->profileName = "Sara";
  ServiceLocator::Register(account);
  Localization::Instance().language = "en";
  const UtilityService texts({});

  const struct {
    PlayerCards cards;
    QString names;
    int avatar;
  } cases[] = {
      {PlayerViewDataBuilder::CreateLocalOfflineTwo(texts), "0 Sara, 2 Friend 1", 1},
      {PlayerViewDataBuilder::CreateLocalOfflineFour(texts), "0 Sara, 1 Friend 1, 2 Friend 2, 3 Friend 3", 1},
      {PlayerViewDataBuilder::CreateBotOfflineTwo(texts), "0 Sara, 2 Bot 1", 0},
      {PlayerViewDataBuilder::CreateBotOfflineFour(texts), "0 Sara, 1 Bot 1, 2 Bot 2, 3 Bot 3", 0},
  };
  for (const auto& [cards, names, avatar] : cases) {
    QStringList seats;
    for (const auto& [seat, card] : cards) seats.append(QString::number(int(seat)) + " " + card.profileName);
    EXPECT_EQ(seats.join(", "), names);
    EXPECT_EQ(cards.At(Player_Two).currentAvatar, avatar);
  }
  ServiceLocator::Clear();
  Localization::Instance().language = "fa";
}
