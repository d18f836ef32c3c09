/*
 * Checks the tournament from its announcement to the prize: the screens in fixed states, the
 * timers, and the whole way against a local server. Announce writes an event into the shared
 * Configuration for the tests that need no server. TournamentTest holds the server's event in a
 * chosen state instead, comes home in it, and follows the button and the popups from there. The
 * timers depend on the clock, which the tests set or move themselves.
 */
#include "model/AccountManager.h"
#include "model/GameConfigurationManager.h"
#include "platform/Settings.h"
#include "screens/tournament/Panel_CashReward.h"
#include "screens/tournament/Popup_CashRewardIntroduction.h"
#include "screens/tournament/Popup_CashRewardUpcoming.h"
#include "screens/tournament/Popup_CashRewardWinner.h"
#include "services/texts/Localization.h"
#include "services/texts/UtilityService.h"
#include "tests/app/LoadingFixture.h"
#include "tests/screens/ScreensTest.h"

// Replaces the event that was there and returns the new one inside the configuration, so a caller
// can still change a field. The reference ends with the next call.
static OnlineEventData& Announce(OnlineEventState state) {
  OnlineEventData& event = Configuration()->CashRewardData.emplace();
  event.State = state;
  event.StartDate = Clock().UtcNow().addSecs(60);
  event.Duration = 3600;
  event.TicketCost = 100;
  return event;
}

static Screen* OpenTournament() {
  Announce(OnlineEventState::Upcoming);
  auto& last = Configuration()->lastCashRewardLeaderboard;
  // The list is shared and keeps its entries, so it is emptied before the five rows are added.
  last.clear();
  for (int rank = 1; rank <= 5; ++rank)
    last += LeaderboardUserData{QString::number(rank), "Tara", 1, QString::number(rank), "250"};
  auto* panel = ClientCoordinator::Instance().OpenPanel<Panel_CashReward>(false);
  panel->Setup();
  return panel;
}

static Screen* OpenUpcoming() {
  Announce(OnlineEventState::Upcoming);
  auto* popup = ClientCoordinator::Instance().OpenPopup<Popup_CashRewardUpcoming>(false);
  popup->Setup();
  return popup;
}

INSTANTIATE_TEST_SUITE_P(Tournament, ScreensTest,
                         testing::Values(Opening{"Board", OpenTournament}, Opening{"Upcoming", OpenUpcoming},
                                         Popped<Popup_CashRewardIntroduction>("Running", false),
                                         Popped<Popup_CashRewardIntroduction>("Finished", true),
                                         Popped<Popup_CashRewardWinner>("Winner")),
                         OpeningName);

using TournamentScreens = GameFixture;

TEST_F(TournamentScreens, TheAnnouncementCountsToFiveMinutesAfterTheStart) {
  Localization::Instance().Select(0);
  Clock().SetUtcNow(QDateTime::fromSecsSinceEpoch(1700000000, Qt::UTC));
  // The start lies 1 day, 2 hours, 3 minutes and 4 seconds ahead. With the five minutes on top,
  // the timer reads 01:02:08:04.
  Announce(OnlineEventState::Upcoming).StartDate = Clock().UtcNow().addSecs(((24 + 2) * 60 + 3) * 60 + 4);
  const QPointer popup = Coordinator().OpenPopup<Popup_CashRewardUpcoming>(false);
  popup->Setup();
  EXPECT_EQ(popup->timerText.value(), "01:02:08:04");
  // Two days on, the countdown is over. The popup notices this within the next 1.1 seconds and
  // closes itself.
  Clock().SetUtcNow(Clock().UtcNow().addDays(2));
  Run(1.1);
  EXPECT_FALSE(popup);
}

// A page turns after about 5 seconds. The player goes back to page 0 at 9.3 seconds; had the time
// not begun anew, the page would have turned again shortly after. It is still 0 two seconds later,
// and turns after another 5.2.
TEST_F(TournamentScreens, BannersTurnByThemselvesUnlessThePlayerHasJustDoneSo) {
  auto* panel = static_cast<Panel_CashReward*>(OpenTournament());
  Run(5.3);
  EXPECT_EQ(panel->bannerScroll.page, 1);
  Run(4);
  panel->bannerScroll.OnPageChange(0);
  Run(2);
  EXPECT_EQ(panel->bannerScroll.page, 0);
  Run(5.2);
  EXPECT_EQ(panel->bannerScroll.page, 1);
}

TEST_F(TournamentScreens, NothingLiesOverTheRanking) {
  Announce(OnlineEventState::Active);
  // This popup lies beneath the introduction. The button has to clear both away, not just its own.
  Coordinator().OpenPopup<Popup_CashRewardUpcoming>(true);
  auto* popup = Coordinator().OpenPopup<Popup_CashRewardIntroduction>(true);
  popup->Setup(false);
  popup->OnButton();
  EXPECT_TRUE(Coordinator().PanelIsUp<Panel_CashReward>());
  EXPECT_FALSE(Coordinator().PopupIsUp<Popup>());
}

struct TournamentTest : LoadingFixture {
  using State = server::Events::State;

  // Somebody who has played before finds a tournament at home.
  void ComeHomeIn(State state) {
    HaveAccount();
    // The player counts as one who has been here before.
    Configuration()->newUser = false;
    // From here on the server's event stays in the state given, until a test sets another.
    server.backend().events.areHeld = true;
    server.backend().events.held = state;
    coordinator.OpenHome();
    // The button appears once the event has reached the client, so a test can press it right away.
    ASSERT_TRUE(Until([&] { return Button().shown.value(); }));
  }
  CashRewardButton& Button() { return coordinator.PanelAtDepth<Panel_Main>(1)->cashReward; }
};

TEST_F(TournamentTest, WhoeverSeesItBeginTakesPart) {
  Clock().SetUtcNow(Clock().UtcNow());
  ComeHomeIn(State::Upcoming);
  Button().Click();
  EXPECT_TRUE(Shown<Popup_CashRewardUpcoming>());
  // The client isn't told of the change. It has to find out by itself, and then the introduction
  // opens without a tap.
  server.backend().events.held = State::Active;
  ASSERT_TRUE(Until([&] { return Button().active.value(); }, 200));
  ASSERT_TRUE(Until([&] { return Shown<Popup_CashRewardIntroduction>(); }));
  EXPECT_FALSE(Shown<Popup_CashRewardIntroduction>()->logo) << "it brought a booster";
  // Taking part is remembered under the event's name.
  EXPECT_EQ(KeyValueStore::Instance().Get(Settings::JoinedCashReward), Configuration()->CashRewardData->Name);

  // A second player is needed for somebody to lead the ranking. His 25 points are shown as 2
  // tickets, while the player himself has no rank and reads "-".
  server.backend().accounts.Create("somebody").eventPoints = 25;
  Shown<Popup_CashRewardIntroduction>()->OnButton();
  auto* panel = coordinator.PanelAtDepth<Panel_CashReward>(1);
  ASSERT_TRUE(panel);
  EXPECT_TRUE(
      Until([&] { return panel->topThree.at(0)->ticketText.value() == LudoExtension::ToFixFarsi("2"); }));
  EXPECT_EQ(panel->selfRecord.rankText.value(), "-");
  EXPECT_FALSE(panel->loadingObject);
  panel->Close();
  EXPECT_TRUE(AtHome());
}

TEST_F(TournamentTest, AWinnerLeavesANumberOnce) {
  ComeHomeIn(State::Finished);
  ASSERT_TRUE(Until([&] { return Shown<Popup_CashRewardWinner>(); }));
  auto* popup = Shown<Popup_CashRewardWinner>();
  const QString number = "09120000001";
  popup->input = number;
  // Each status must lead to its own text, and a plain server error gets the one about a wrong
  // number. The button has to come back each time, as the next round sends again.
  const std::pair<int, const char*> refusals[] = {
      {429, "too_many_requests"}, {409, "mobile_number_registered"}, {500, "mobile_number_incorrect"}};
  for (const auto& [status, text] : refusals) {
    server.Disturb("api/player/verify_mobile/request/", {.status = status});
    popup->SendOtp(0);
    EXPECT_TRUE(Until([&] { return popup->sendEnabled.value(); }));
    EXPECT_EQ(popup->inputErrorText.value(), Texts()->GetGeneralLocalizedString(text));
  }
  // Nothing disturbs this request, so the popup goes on to ask for the code.
  popup->SendOtp(0);
  ASSERT_TRUE(Until([&] { return popup->verifySection.value(); }));
  popup->otpInput = "no code";
  popup->Verify();
  ASSERT_TRUE(Until([&] { return popup->submitEnabled.value(); }));
  EXPECT_EQ(popup->otpInputErrorText.value(), Texts()->GetGeneralLocalizedString("code_incorrect"));
  // The code is taken from the server, which issued it for this number. The wrong one before must
  // not have spoiled it.
  popup->otpInput = server.backend().signIn.codes.Of(number);
  popup->Verify();
  ASSERT_TRUE(Until([&] { return popup->confirmed.value(); }));
  EXPECT_TRUE(popup->IsOpen());
  coordinator.CloseAllPopup();
  // Coming home again must not ask the winner a second time.
  coordinator.OpenHome();
  Pass(1);
  EXPECT_FALSE(Shown<Popup_CashRewardWinner>());
}
