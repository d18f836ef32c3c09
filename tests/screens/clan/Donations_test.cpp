#include <gmock/gmock.h>

#include "model/AccountManager.h"
#include "model/GameConfigurationManager.h"
#include "realtime/notifications/CashoutResult.h"
#include "screens/clan/donations/PinedMessages.h"
#include "screens/clan/donations/Popup_DonationRequestResult.h"
#include "services/texts/LudoExtension.h"
#include "tests/app/GameFixture.h"

using testing::ElementsAre;

struct DonationsTest : GameFixture {
  DonationsTest() {
    Account()->userModel = std::make_shared<User>();
    Account()->userModel->velmoraNumericId = "7";
  }

  static Donator From(const QString& id, int count) {
    Donator donator;
    donator.SmallData.velmoraNumericId = id;
    donator.DonationsCount = count;
    return donator;
  }
  static PinedMessageStruct Pin(const QString& id, const QString& from, int current, int limit, int own) {
    GroupDonationRequestData request;
    request.ID = from;
    request.RerollMaxCount = 5;
    request.RerollCurrentCount = current;
    request.DonationLimit = limit;
    if (own > 0) request.Donators = {From("8", 1), From("7", own)};
    return {"GroupDonationRequestData", "channel", "user", id, request};
  }

  GroupChatPersons persons;
  PinedMessages pins{persons};
};

// Own, filled, used up, and one that still waits for the player.
TEST_F(DonationsTest, OnlyWhoCanStillBeHelpedCounts) {
  pins.Setup({Pin("own", "7", 0, 2, 0),
              Pin("B", "8", 5, 2, 0),
              Pin("C", "8", 2, 2, 2),
              Pin("D", "9", 2, 1, 0),
              {"Poll", "channel", "user", "E", {}}});
  const auto look = [this](int row) {
    const DonationRequestItem& request = *pins.messages.at(row)->donation.value();
    return std::array{request.cashoutButton.value(), request.donateButton.value(), request.active.value()};
  };
  ASSERT_EQ(pins.messages.size(), 4);
  EXPECT_THAT(look(0), ElementsAre(true, false, false));
  EXPECT_FALSE(look(1)[0] || look(1)[1]);
  EXPECT_THAT(look(2), ElementsAre(false, true, false));
  EXPECT_THAT(look(3), ElementsAre(false, true, true));
  EXPECT_EQ(pins.messages.at(3)->donation->current, 2);
  const auto count = [this] { return pins.pinButtonCountText.value(); };
  const QString one = count();
  pins.PinedMessage(Pin("D", "9", 3, 1, 1));  // the server's answer to the player's help
  const QString none = count();
  EXPECT_EQ(pins.messages.size(), 4);
  EXPECT_EQ(one, LudoExtension::ToFixFarsi("1"));
  EXPECT_EQ(none, LudoExtension::ToFixFarsi("0"));
}

TEST_F(DonationsTest, TheResultListsWhoGaveMostFirst) {
  Account()->wallet->SetCurrency(CurrencyType::TokenReroll, 7);
  auto* popup = Coordinator().OpenPopup<Popup_DonationRequestResult>(false);
  popup->Setup({20, 14, {From("1", 3), From("2", 1), From("3", 2), From("4", 2)}});
  QStringList rows;
  for (int i = 0; i < popup->currentList.size(); ++i) {
    const DonatorsItemPresenter& row = *popup->currentList.at(i);
    rows += QStringLiteral("%1: %2, %3").arg(row.number).arg(row.velmoraNumericId).arg(row.amount);
  }
  EXPECT_THAT(rows, ElementsAre("1: 1, 3", "2: 3, 2", "3: 4, 2", "4: 2, 1"));
  const auto shows = [&](int count) {
    return popup->RerollsCountText.value() == LudoExtension::ToFixFarsi(QString::number(count));
  };
  EXPECT_TRUE(shows(7));
  Run(0.5 + 1.4 + 0.05);
  EXPECT_TRUE(shows(8));
  Run(10);
  EXPECT_TRUE(shows(7 + ItemGenerator::pool));
}

TEST_F(DonationsTest, TokensOfASecondCallDoNotFlyMeanwhile) {
  ItemGenerator generator;
  QStringList ended;
  generator.StartAnimation(0, [&] { ended += "none"; });
  generator.StartAnimation(3, [&] { ended += "three"; });
  generator.StartAnimation(1, [&] { ended += "one"; });
  Run(1.55);
  EXPECT_EQ(generator.landed, 2);
  Run(5);
  EXPECT_THAT(ended, ElementsAre("none", "three"));
}
