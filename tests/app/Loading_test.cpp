/*
 * Follows the way from the first screen to home against a local server, for a new and a known
 * player, through broken calls, the offline button and update notices. All tests but the first
 * begin with HaveAccount(), which signs a player up and clears the server's log, and then reload
 * the game. Popups and counted calls therefore belong to the second walk.
 */
#include <gmock/gmock.h>

#include "backend/session/AuthenticationManager.h"
#include "frame/popups/Popup_TarnwickError.h"
#include "model/AccountManager.h"
#include "model/ClientState.h"
#include "screens/account/Panel_Authenticate.h"
#include "screens/account/Popup_UpdateNotice.h"
#include "screens/profile/Popup_SetFreeProfileName.h"
#include "tests/app/LoadingFixture.h"

using LoadingTest = LoadingFixture;

TEST_F(LoadingTest, ANewPlayerAcceptsTheTermsAndIsAtHome) {
  Start();
  ASSERT_TRUE(Until([&] { return Shown<Popup_TOS>(); }));
  coordinator.BackKey();
  ASSERT_TRUE(Shown<Popup_TOS>()) << "the terms are mandatory";
  // No account may be made before the terms are accepted.
  EXPECT_EQ(server.CountSeen("api/player/signup/guest/"), 0);
  ASSERT_TRUE(Accept());
  EXPECT_TRUE(Until([&] { return AtHome(); }));
  EXPECT_EQ(ClientState::Current(), LudoClientState::Online);
  Pass(1);
  ASSERT_TRUE(Shown<Popup_SetFreeProfileName>());
  // Asking for the base class matches whatever popup is on top, so the null answer below means
  // that none followed.
  Shown<Popup>()->Close();
  EXPECT_FALSE(Shown<Popup>());
}

TEST_F(LoadingTest, AKnownPlayerGoesStraightHome) {
  HaveAccount();
  coordinator.ResetServicesAndReloadGame();
  EXPECT_TRUE(Until([&] { return AtHome(); }));
  EXPECT_EQ(server.CountSeen("api/player/signup/guest/"), 0);
}

// Whatever breaks, the player sees an error and can go on.
TEST_F(LoadingTest, ANetworkThatDiesAtAnyStepEndsInAnError) {
  HaveAccount();
  const std::pair<const char*, TarnwickErrorType> steps[] = {
      {"api/common/configuration/", TarnwickErrorType::GameConfigurationRequestFail},
      {"api/player/100", TarnwickErrorType::ProfileRequestFail},
      {"v1/api/match/type/", TarnwickErrorType::MatchListRequestFail}};
  for (const auto& [path, error] : steps) {
    Pass(1);  // the home screen's own questions are answered
    // Up to three calls are cut, so a client that quietly repeats a failed one fails again.
    server.Disturb(path, {.cut = true, .times = 3});
    coordinator.ResetServicesAndReloadGame();
    ASSERT_TRUE(Until([&] { return Shown<Popup_TarnwickError>(); })) << path;
    // The code shown ends with the number of the error, which proves that the walk stopped at this
    // very step.
    EXPECT_TRUE(Shown<Popup_TarnwickError>()->codeText.value().endsWith(QString::number(int(error)))) << path;
    Pass(1);
    // Calm comes before the retry, or a cut that was left over could strike the new walk.
    server.Calm();
    Shown<Popup_TarnwickError>()->OnTryOnlineButton();
    EXPECT_TRUE(Until([&] { return AtHome(); })) << path;
  }
}

TEST_F(LoadingTest, TheOfflineButtonEndsTheWalk) {
  HaveAccount();
  server.Disturb("api/player/100", {.delay = 300});
  coordinator.ResetServicesAndReloadGame();
  // The call has arrived but its answer is held back, so the button is pressed in the middle of
  // the profile step.
  ASSERT_TRUE(Until([&] { return server.CountSeen("api/player/100") > 0; }));
  coordinator.PanelAtDepth<Panel_Authenticate>(1)->OfflineButton();
  EXPECT_TRUE(AtHome());
  // Gives the abandoned walk time to go on, which would show as a change to Online.
  Pass(5);
  EXPECT_EQ(ClientState::Current(), LudoClientState::Offline);
}

TEST_F(LoadingTest, ANoticeCanBeLeftAndAForcedUpdateCannot) {
  HaveAccount();
  for (const char* type : {"notice", "force"}) {
    server.backend().configuration.updates = JsonArray{JsonObject{{"version", 99},
                                                                  {"type", type},
                                                                  {"description", "d"},
                                                                  {"changes", "c"},
                                                                  {"markets", JsonArray{"website"}}}};
    coordinator.ResetServicesAndReloadGame();
    ASSERT_TRUE(Until([&] { return Shown<Popup_UpdateNotice>(); }));
    const bool notice = QString(type) == "notice";
    EXPECT_EQ(Shown<Popup_UpdateNotice>()->closeable, notice);
    if (notice) Shown<Popup_UpdateNotice>()->Close();
    // For a forced update the wait is meant to run out: three seconds without the home screen give
    // false, which equals notice.
    EXPECT_EQ(Until([&] { return AtHome(); }, 3), notice);
  }
}
