#include <gmock/gmock.h>

#include "frame/popups/Popup_SmoothMessage.h"
#include "model/GameConfigurationManager.h"
#include "realtime/SecondPlayer.h"
#include "realtime/social/Friends.h"
#include "screens/party/Panel_Party.h"
#include "screens/party/Popup_PartyExit.h"
#include "screens/party/Popup_PartyInvitation.h"
#include "tests/app/OnlineFixture.h"

using testing::ElementsAre;

// A leader in the lobby of an arena that pays those who play together twice the experience.
struct PartyInvitationTest : OnlineFixture {
  Panel_Party* lobby = nullptr;

  PartyInvitationTest() {
    for (ArenaItemData& arena : Configuration()->ArenaItemsFourPlayer) arena.xpCoefficient = 2;
    ServiceLocator::Find<Friends>()->areFriendsKnown = true;
    coordinator.CloseAllPopup();
    lobby = coordinator.OpenPanel<Panel_Party>(false);
    lobby->Setup({4, 100, Arena_Type::Arena_Tehran, 40}, PartyMemberState::Leader);
  }

  static void Befriend(const QString& id, FriendStatus status) {
    FriendData& known = ServiceLocator::Find<Friends>()->mutualFriendsDictionary["Tarnwick_" + id];
    known.Friend.User.Username = "Tarnwick_" + id;
    known.status = status;
  }
  Popup_PartyInvitation* Invite() {
    lobby->InviteFriends();
    EXPECT_TRUE(Until([&] { return Shown<Popup_PartyInvitation>(); }));
    return Shown<Popup_PartyInvitation>();
  }
  static QStringList Listed(const Popup_PartyInvitation& popup) {
    QStringList ids;
    for (int i = 0; i < popup.friends.size(); ++i) ids += popup.friends.at(i)->velmoraNumericId;
    return ids;
  }
};

TEST_F(PartyInvitationTest, WhoIsFreeStandsOnTop) {
  Befriend("1", FriendStatus::Offline);
  Befriend("2", FriendStatus::OnlineMatch);
  Befriend("3", FriendStatus::Menu);
  Befriend("4", FriendStatus::Menu);
  auto* popup = Invite();
  EXPECT_THAT(Listed(*popup), ElementsAre("3", "4", "2", "1"));

  Befriend("1", FriendStatus::Menu);
  Befriend("5", FriendStatus::Matchmaking);
  ServiceLocator::Find<Friends>()->mutualFriendsDictionary.Remove("Tarnwick_3");
  Events()->CallOnFriendDictionaryChanged(QStringList{"Tarnwick_1", "Tarnwick_3", "Tarnwick_5"});
  EXPECT_THAT(Listed(*popup), ElementsAre("1", "4", "5", "2"));
}

TEST_F(PartyInvitationTest, OnlyWhoWasInvitedIsMarkedSoForAWhile) {
  const SecondPlayer ali(server.Port(), "Tarnwick_9043");
  Befriend("9043", FriendStatus::Menu);
  auto* row = Invite()->friends.at(0);
  server.Disturb("v2/rpc/send_party_invite", {.status = 500, .body = "{}"});
  row->OnInviteButton();
  EXPECT_TRUE(row->invited);
  EXPECT_TRUE(Until([&] { return !row->invited; })) << "it didn't go out";
  row->OnInviteButton();
  EXPECT_TRUE(Until([&] { return !Realtime()->sentPartyInviteDictionary.IsEmpty(); }));
  EXPECT_TRUE(Until([&] { return ali.notifications.size() == 1; }));

  const auto reopen = [this] {
    coordinator.CloseAllPopup();
    return Invite();
  };
  auto* popup = reopen();
  EXPECT_TRUE(popup->friends.at(0)->invited);
  popup->Close();
  Pass(Popup_PartyInvitation::invitedMarkTime - 5);
  EXPECT_TRUE(reopen()->friends.at(0)->invited);
  Pass(6);
  EXPECT_FALSE(reopen()->friends.at(0)->invited);
}

TEST_F(PartyInvitationTest, PlayingTogetherIsABoosterOfItsOwn) {
  const auto& held = ServiceLocator::Find<AccountManager>()->ActiveBoosters;
  auto& boosters = lobby->boosters;
  LobbyBooster* together = boosters.items.at(boosters.items.size() - 1);
  EXPECT_FALSE(together->active);
  boosters.MembersChanged(2);
  EXPECT_TRUE(together->active);
  EXPECT_EQ(held.At(BoosterType::GroupMatch).index, 2);
  boosters.MembersChanged(3);
  EXPECT_TRUE(Shown<Popup_SmoothMessage>());
  coordinator.CloseAllPopup();
  boosters.MembersChanged(2);
  EXPECT_FALSE(Shown<Popup_SmoothMessage>()) << "one who leaves has accepted nothing";
  boosters.MembersChanged(1);
  EXPECT_FALSE(together->active);
  EXPECT_FALSE(held.Contains(BoosterType::GroupMatch));
  coordinator.CloseAllPopup();
  together->Click();
  EXPECT_TRUE(Until([&] { return Shown<Popup_PartyInvitation>(); })) << "friends wake it";
}

TEST_F(PartyInvitationTest, WhoLeavesTheLobbyComesBackToItsArenas) {
  Invite();
  coordinator.CloseAllPopup();
  auto* exit = coordinator.OpenPopup<Popup_PartyExit>(true);
  exit->Setup(true, 4);
  exit->LeavePartyButton();
  ASSERT_TRUE(AtHome());
  const auto* home = coordinator.PanelAtDepth<Panel_Main>(1);
  EXPECT_TRUE(home->arenas.shown);
  EXPECT_EQ(home->arenas.onlinePlayerNumber, 4);
  EXPECT_FALSE(Realtime()->GetParty());
  EXPECT_FALSE(Shown<Popup_PartyExit>());
}
