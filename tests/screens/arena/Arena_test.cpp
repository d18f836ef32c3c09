#include <gmock/gmock.h>

#include "frame/popups/Popup_SmoothMessage.h"
#include "frame/popups/Popup_TarnwickError.h"
#include "model/ClientState.h"
#include "model/EventBroker.h"
#include "model/GameConfigurationManager.h"
#include "screens/home/HomeTabs.h"
#include "screens/matchmaking/Panel_MatchMaking.h"
#include "services/texts/UtilityService.h"
#include "tests/app/LoadingFixture.h"

// The way from the home screen into an arena.
struct ArenaTest : LoadingFixture {
  static constexpr const char* admission = "api/match/type/";
  ArenaSection* arenas = nullptr;

  ArenaTest() {
    HaveAccount();
    EXPECT_TRUE(Until([&] { return server.CountSeen("v2/rpc/user_get_donation_records") > 0; }));
    arenas = OwnArenas();
  }
  ArenaSection* OwnArenas() {
    return coordinator.PanelAtDepth<Panel_Main>(1)->property("arenas").value<ArenaSection*>();
  }
  void Choose() {
    if (!arenas->shown) OpenArenas(4);
    arenas->property("picker").value<ArenaScrollCtrl*>()->SelectCell(0);
  }
};

TEST_F(ArenaTest, EveryRefusalIsExplained) {
  const QString tryAgain = Texts()->GetErrorsLocalizedString("try_again");
  const QString tooFewCoins = Texts()->GetSmoothMessageLocalizedString("not_enough_coin");
  for (const auto& [status, text] : {std::pair(400, tryAgain), {402, tooFewCoins}, {500, tryAgain}}) {
    server.Disturb(admission, {.status = status, .body = "{}"});
    Choose();
    EXPECT_TRUE(arenas->loading);
    ASSERT_TRUE(Until([&] { return !arenas->loading; }));
    ASSERT_TRUE(Shown<Popup_SmoothMessage>()) << status;
    EXPECT_EQ(Shown<Popup_SmoothMessage>()->text, text);
    EXPECT_EQ(arenas->shown, status != 402) << "the shop has coins";
    coordinator.CloseAllPopup();
  }
  ClientState::isVarezoduNabar = false;
  server.Disturb(admission, {.status = 402, .body = "{}"});
  Choose();
  ASSERT_TRUE(Until([&] { return !arenas->loading; }));
  EXPECT_TRUE(arenas->shown) << "the shop is closed there";
  coordinator.CloseAllPopup();
  server.Disturb(admission, {.status = 503, .body = "{}"});
  Choose();
  ASSERT_TRUE(Until([&] { return Shown<Popup_TarnwickError>(); }));
  EXPECT_TRUE(arenas->isMaintenance);
  Configuration()->MaintenanceMode = MaintenanceMode::Off;
  Events()->CallMaintenanceModeCompleted();
  EXPECT_FALSE(arenas->isMaintenance);
}

// However the game has learned that they are closed.
TEST_F(ArenaTest, TheyOpenAgainAfterMaintenance) {
  for (const auto& learn : {std::function<void()>([this] { coordinator.ReloadGame(); }), {RebuildHome}}) {
    Pass(10);  // nobody looks any more
    server.backend().configuration.maintenance = true;
    learn();
    ASSERT_TRUE(
        Until([&] { return AtHome() && Configuration()->MaintenanceMode == MaintenanceMode::MatchLimit; }));
    OpenArenas(4);
    EXPECT_TRUE(OwnArenas()->isMaintenance);
    server.backend().configuration.maintenance = false;
    EXPECT_TRUE(Until([&] { return !OwnArenas()->isMaintenance; }, 40));
  }
}

TEST_F(ArenaTest, WhoeverGoesBackIsNotLedInLater) {
  server.Disturb(admission, {.delay = 60});
  Choose();
  Pass(0.1);
  coordinator.CloseAllPopup();  // offers open by themselves
  coordinator.BackKey();
  EXPECT_FALSE(arenas->loading || arenas->shown);
  Pass(10);
  EXPECT_TRUE(AtHome());

  server.Disturb(admission, {.status = 500, .body = "{}", .delay = 20});
  Choose();
  coordinator.BackKey();
  Pass(5);
  EXPECT_FALSE(Shown<Popup>());
}
