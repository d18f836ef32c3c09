#include "model/AccountManager.h"
#include "model/FriendStatus.h"
#include "model/GameConfigurationManager.h"
#include "realtime/social/Friends.h"
#include "screens/party/Panel_Party.h"
#include "screens/party/Popup_PartyExit.h"
#include "screens/party/Popup_PartyInvitation.h"
#include "tests/screens/ScreensTest.h"

// Of an arena that pays more to those who play together; a bought booster runs.
static Panel_Party* BoostedLobby() {
  ArenaItemData arena;
  arena.id = 40;
  arena.xpCoefficient = 2;
  Configuration()->ArenaItemsFourPlayer = {arena};
  Booster booster;
  booster.expirationDate = Clock().UtcNow().addSecs(5000);
  Account()->ActiveBoosters[BoosterType::Purchasable] = booster;
  auto* lobby = ClientCoordinator::Instance().OpenPanel<Panel_Party>(false);
  lobby->Setup({4, 100, Arena_Type::Arena_Tehran, 40}, PartyMemberState::Leader);
  return lobby;
}

static Screen* Invitation() {
  Panel_Party* lobby = BoostedLobby();
  const auto friends = ServiceLocator::Find<Friends>();
  friends->areFriendsKnown = true;
  for (const char* name : {"Tarnwick_7", "Tarnwick_8"}) {
    FriendData& known = friends->mutualFriendsDictionary[name];
    known.Friend.User.Username = name;
    known.status = FriendStatus::Menu;
  }
  auto* popup = ClientCoordinator::Instance().OpenPopup<Popup_PartyInvitation>(false);
  popup->Setup(lobby);
  popup->friends.at(0)->invited = true;
  return popup;
}

INSTANTIATE_TEST_SUITE_P(Party, ScreensTest,
                         testing::Values(Opening{"Boosters", []() -> Screen* { return BoostedLobby(); }},
                                         Opening{"Invitation", Invitation},
                                         Popped<Popup_PartyExit>("Exit", true, 4)),
                         OpeningName);
