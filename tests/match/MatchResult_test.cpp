/*
 * Opens the match result popup over a home screen and checks the rewards, opponents and booster
 * effects it shows as time passes. The fixture fixes the arena's rewards, End builds a result for
 * the own player in seat 0 against seats 1 to 3, and the tests then let time run and read the
 * popup's lists by property name. Boosters have to be stored before End, which sets the popup up.
 */
#include <gmock/gmock.h>

#include "engine/GlobalVariables.h"
#include "match/result/Popup_MatchResult.h"
#include "model/GameConfigurationManager.h"
#include "platform/LocalFiles.h"
#include "realtime/social/OwnClan.h"
#include "tests/app/GameFixture.h"

using enum PlayerGameID;
using testing::ElementsAre;

struct MatchResultTest : GameFixture {
  Popup_MatchResult* popup = nullptr;

  MatchResultTest() {
    Coordinator().OpenHome();
    ArenaItemData arena;
    arena.bundleRewardType = CurrencyType::Coin;
    arena.prize = 100;
    arena.clanXp = 5;
    arena.xp = 20;
    arena.CRC = 10;
    arena.CRCLosers = 3;
    const auto configuration = ServiceLocator::Find<GameConfigurationManager>();
    configuration->ArenaItemsFourPlayer = {arena};
    configuration->CashRewardData.emplace().State = OnlineEventState::Active;
    GlobalVariables::SetCurrentArenaIndex(0);
    GlobalVariables::SetLastMatchPlayerNumber(4);
    // An empty object keeps stored boosters out of the amounts; the test that wants some writes
    // over it.
    LocalFiles::WriteData("{}", "booster");
  }

  void End(PlayerGameID winner, bool canceled = false) {
    OnlineMatchResult result{{}, winner, Player_Zero, false, canceled};
    for (const int seat : {1, 2, 3}) {
      result.opponents.emplace_back().GameID = seat;
      result.opponents.last().SmallData.profileName = QString::number(seat);
    }
    popup = Coordinator().OpenPopup<Popup_MatchResult>(false);
    popup->Setup(result);
  }
  template <class Row>
  QList<Row*> RowsOf(const char* list) const {
    // A row of another type than Row comes back as null from qobject_cast, so the caller must name
    // the type that the list holds.
    auto* model = popup->property(list).value<RowsModel*>();
    QList<Row*> rows;
    for (int i = 0; i < model->rowCount(); ++i)
      rows += qobject_cast<Row*>(model->data(model->index(i), 0).value<QObject*>());
    return rows;
  }
  std::vector<std::string> Amounts() const {
    std::vector<std::string> amounts;
    for (const RewardItem* reward : RowsOf<RewardItem>("rewards"))
      amounts.push_back(EnumName(reward->GetRewardType()).toStdString() + ' ' +
                        reward->amount.value().toStdString());
    return amounts;
  }
};

TEST_F(MatchResultTest, ALostMatchCrownsItsWinnerInTheMiddle) {
  End(Player_Three);
  Run(6);
  EXPECT_THAT(Amounts(), ElementsAre("CRC 3", "XP 20"));
  const auto opponents = RowsOf<MatchMakingItem>("opponents");
  ASSERT_EQ(opponents.size(), 3);
  EXPECT_EQ(opponents[0]->nameText, "1");
  // In seat order 3 would stand last; the winner changes places with the middle one, which gives
  // 1, 3, 2.
  EXPECT_EQ(opponents[1]->nameText, "3");
  EXPECT_EQ(opponents[2]->nameText, "2");
  Run(1);
  EXPECT_TRUE(popup->closeButtonShown);
}

// Friends add to the event's points; every other booster multiplies.
TEST_F(MatchResultTest, BoostersStrikeOneAfterTheOther) {
  OrderedMap<BoosterType, Booster> boosters;
  boosters[BoosterType::GroupMatch].type = BoosterType::GroupMatch;
  boosters[BoosterType::GroupMatch].boostedCurrencies = {{CurrencyType::XP, 2}, {CurrencyType::CRC, 2}};
  boosters[BoosterType::Purchasable].type = BoosterType::Purchasable;
  boosters[BoosterType::Purchasable].boostedCurrencies = {{CurrencyType::Coin, 2}, {CurrencyType::XP, 1.5}};
  LocalFiles::WriteData(ToJsonText(boosters), "booster");
  ServiceLocator::Find<OwnClan>()->group.emplace();
  End(Player_Zero);
  Run(9.3);
  EXPECT_THAT(Amounts(), ElementsAre("Coin 100", "CRC 10", "XP 20", "ClanXP 5"));
  const auto effects = RowsOf<BoosterEffect>("boosters");
  ASSERT_EQ(effects.size(), 2);
  // Until now the rows showed the plain amounts. A tenth later the first effect is already Boosted
  // while the second is still Scaled, so the two do not strike together.
  Run(0.1);
  EXPECT_EQ(effects[0]->stage, BoosterEffect::Boosted);
  EXPECT_EQ(effects[1]->stage, BoosterEffect::Scaled);
  Coordinator().BackKey();
  RunUntil([&] { return popup->closeButtonShown.value(); });
  // Coin 100 x 2 = 200, CRC 10 + 2 = 12, XP 20 x 2 x 1.5 = 60; no booster names ClanXP, so it
  // stays at 5.
  EXPECT_THAT(Amounts(), ElementsAre("Coin 200", "CRC 12", "XP 60", "ClanXP 5"));
  EXPECT_TRUE(RowsOf<BoosterEffect>("boosters").isEmpty());
}

TEST_F(MatchResultTest, ACanceledMatchBringsNothing) {
  // The own player is also named the winner, so it is the canceled flag that takes the rewards
  // away.
  End(Player_Zero, true);
  Run(5);
  EXPECT_EQ(popup->ending, Popup_MatchResult::MatchCanceled);
  EXPECT_THAT(Amounts(), ElementsAre());
  EXPECT_TRUE(popup->closeButtonShown);
}
