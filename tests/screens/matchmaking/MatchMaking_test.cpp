#include <gtest/gtest.h>

#include "frame/popups/Popup_SmoothMessage.h"
#include "match/Panel_OnlineLudoGame.h"
#include "model/AccountManager.h"
#include "model/GameConfigurationManager.h"
#include "realtime/party/PartyPlayer.h"
#include "screens/home/Panel_Main.h"
#include "screens/matchmaking/Panel_MatchMaking.h"
#include "services/audio/AudioManager.h"
#include "tests/app/GameFixture.h"

struct MatchMakingTest : GameFixture {
  Panel_MatchMaking* panel = nullptr;
  QStringList sounds;

  MatchMakingTest() {
    Coordinator().OpenHome();
    auto& account = *ServiceLocator::Find<AccountManager>();
    account.userModel = std::make_shared<User>(User{{"u42", "42", "me", "Me", 3}});
    account.wallet->SetCurrency(CurrencyType::Coin, 500);
    ArenaItemData arena;
    arena.id = 12;
    arena.prize = 360;
    arena.xpCoefficient = 2;
    arena.bundleRewardType = CurrencyType::Coin;
    ServiceLocator::Find<GameConfigurationManager>()->ArenaItemsFourPlayer = {arena};
    AudioManager::Instance().onAsked = [this](const QString& name) { sounds += name; };
  }
  ~MatchMakingTest() override { AudioManager::Instance().onAsked = {}; }

  void Search(const MatchmakerData& request) {
    panel = Coordinator().OpenPanel<Panel_MatchMaking>(false);
    panel->Setup(request);
  }
  static MatchmakerData Alone() { return {4, 100, Arena_Type::Arena_Yazd, 12}; }
  MatchMakingItem* Place(int index) const {
    auto* places = panel->property("items").value<RowsModel*>();
    return qobject_cast<MatchMakingItem*>(places->data(places->index(index), 0).value<QObject*>());
  }
  static EventBroker::PlayersByUserId Players(QStringList ids) {
    EventBroker::PlayersByUserId cards;
    for (const QString& id : ids) {
      cards[id].velmoraNumericId = id;
      cards[id].profileName = "P" + id;
    }
    return cards;
  }
  static void Find(const EventBroker::PlayersByUserId& cards) {
    ServiceLocator::Find<EventBroker>()->CallFoundMatch(EventBroker::Parties(), nullptr, cards);
  }
};

TEST_F(MatchMakingTest, TellsTheSecondsUntilOpponentsAreFound) {
  Search(Alone());
  Run(1.85);
  EXPECT_TRUE(panel->timePassedText.value().contains("1"));
  EXPECT_FALSE(panel->closeButton);
  Run(3);
  EXPECT_TRUE(panel->closeButton);
  EXPECT_TRUE(panel->timePassedText.value().contains("4"));

  Find(Players({"7", "42", "8", "9"}));
  EXPECT_EQ(ServiceLocator::Find<AccountManager>()->wallet->GetCurrency(CurrencyType::Coin), 400);
  EXPECT_FALSE(panel->isWaiting);
  Run(1);
  for (const auto& [place, name] : {std::pair(0, "Me"), {1, "P7"}, {2, "P8"}, {3, "P9"}})
    EXPECT_EQ(Place(place)->nameText, name);
  EXPECT_TRUE(panel->winnerRewardText.value().contains("360"));
}

TEST_F(MatchMakingTest, AMatchThatDoesNotBeginMayBeLeftOrWaitedFor) {
  Search(Alone());
  Run(3);
  Find(Players({"7", "42", "8", "9"}));
  panel->OnPause();  // a match isn't lost by a short look elsewhere
  Run(14);
  EXPECT_FALSE(panel->closeButton);
  Run(2);
  EXPECT_TRUE(panel->closeButton);
  GameState state;
  for (int seat = 0; seat < 4; ++seat) {
    state.PlayerByGameID[seat].GameID = seat;
    state.PlayerByGameID[seat].UserID = seat == 2 ? "" : "another";  // the player has no session here
  }
  Events()->CallStartMatch(state);
  ASSERT_TRUE(Coordinator().PanelIsUp<Panel_OnlineLudoGame>());
  EXPECT_EQ(Coordinator().PanelAtDepth<Panel_OnlineLudoGame>(1)->SelfID(), PlayerGameID::Player_Two);
}

TEST_F(MatchMakingTest, AMatchThatIsCalledOffCostsNothing) {
  Search(Alone());
  Run(3);
  Find(Players({"7", "42", "8", "9"}));
  const auto wallet = ServiceLocator::Find<AccountManager>()->wallet;  // offline, home brings another
  Events()->CallFoundMatchLost();
  EXPECT_EQ(wallet->GetCurrency(CurrencyType::Coin), 500);
  EXPECT_TRUE(Coordinator().PanelIsUp<Panel_Main>());
  EXPECT_TRUE(Coordinator().PopupIsUp<Popup_SmoothMessage>());
}

TEST_F(MatchMakingTest, APartysMembersKeepTheirPlaces) {
  MatchmakerData request = Alone();
  request.SetAsPartyMatchmaker("p1", "Tarnwick_42");
  for (const auto& [id, card] : Players({"42", "5"})) request.partyMembers["Tarnwick_" + id] = card;
  Search(request);
  Run(2);
  EXPECT_EQ(Place(1)->nameText, "P5");
  EXPECT_TRUE(Place(2)->isSearching);
  Find(Players({"5", "42", "8", "9"}));
  Run(1);
  EXPECT_EQ(Place(1)->nameText, "P5");
  EXPECT_EQ(Place(2)->nameText, "P8");
  EXPECT_EQ(Place(3)->nameText, "P9");
}

TEST_F(MatchMakingTest, AMemberWhoLeavesStartsThePartyAnew) {
  MatchmakerData request = Alone();
  request.SetAsPartyMatchmaker("p1", "Tarnwick_42");
  for (const auto& [id, card] : Players({"42", "5", "6"})) request.partyMembers["Tarnwick_" + id] = card;
  Search(request);
  Run(4);
  auto& boosters = ServiceLocator::Find<AccountManager>()->ActiveBoosters;
  ServiceLocator::Find<EventBroker>()->CallReceivedPartyData(PartyOpCodes::PartyMemberLeftMatchmaking,
                                                             "\"5\"");
  EXPECT_EQ(boosters.Get(BoosterType::GroupMatch).index, 2);
  panel = Coordinator().PanelAtDepth<Panel_MatchMaking>(1);
  Run(2);
  EXPECT_EQ(Place(1)->nameText, "P6");
  EXPECT_TRUE(Place(2)->isSearching);

  Events()->CallReceivedLeaves(QList<PartyPlayer>{{"Tarnwick_6", "u6"}});  // his connection broke
  EXPECT_NE(Coordinator().PanelAtDepth<Panel_MatchMaking>(1), panel);
  EXPECT_FALSE(boosters.Contains(BoosterType::GroupMatch)) << "nobody would get it";
}

TEST_F(MatchMakingTest, AtMostTwoPlacesSeemFoundBeforeTheyAre) {
  Search(Alone());
  Run(100);
  EXPECT_EQ(sounds.count("FAKE-FOUND"), 2);
  EXPECT_FALSE(Place(0)->isFakeFound);
}

TEST_F(MatchMakingTest, TheBackKeyEndsTheSearchAtHome) {
  Search(Alone());
  panel->OnEscapeButton();
  EXPECT_TRUE(Coordinator().PanelIsUp<Panel_Main>());
}

TEST_F(MatchMakingTest, APartyThatItsLeaderClosesEndsTheSearchAtHome) {
  const auto* toasts = Coordinator().property("toasts").value<RowsModel*>();
  for (const bool wasLeader : {true, false}) {
    Search(Alone());
    Events()->CallPartyClosed(wasLeader);
    EXPECT_TRUE(Coordinator().PanelIsUp<Panel_Main>());
    EXPECT_EQ(toasts->rowCount(), wasLeader ? 0 : 1);
    Frame();  // the search's screen ends
  }
  Run(5);
}
