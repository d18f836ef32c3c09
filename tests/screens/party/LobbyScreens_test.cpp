#include "screens/party/Panel_Party.h"
#include "screens/party/Popup_KickPartyPlayer.h"
#include "tests/screens/ScreensTest.h"

static Opening Lobby(const char* name, int players, PartyMemberState role) {
  return {name, [=]() -> Screen* {
            auto* panel = ClientCoordinator::Instance().OpenPanel<Panel_Party>(false);
            panel->Setup({players, 100, Arena_Type::Arena_Tehran, 1}, role);
            return panel;
          }};
}

INSTANTIATE_TEST_SUITE_P(Lobby, ScreensTest,
                         testing::Values(Lobby("Locked", 2, PartyMemberState::Locked),
                                         Lobby("Leader", 4, PartyMemberState::Leader),
                                         Lobby("Member", 4, PartyMemberState::Member),
                                         Popped<Popup_KickPartyPlayer>("KickPartyPlayer", nullptr)),
                         OpeningName);
