/*
 * Checks that whatever waits for a moment named by the server goes by the server's time, however
 * wrong the device's clock is. Each entry sets up its feature to fall due exactly at the given
 * moment and answers whether that is over. The test asks about half an hour ago and half an hour
 * ahead, with the device an hour slow, right and an hour fast.
 */
#include "match/vote/MatchVoteManager.h"
#include "model/AccountManager.h"
#include "model/FreeRewards.h"
#include "model/GameConfigurationManager.h"
#include "platform/DesktopNotifications.h"
#include "realtime/social/ClanDonations.h"
#include "screens/home/buttons/CashRewardButton.h"
#include "screens/home/buttons/SpecialDevAnnouncementButtonsController.h"
#include "screens/tournament/Panel_CashReward.h"
#include "screens/tournament/Tournament.h"
#include "services/device/NotificationManager.h"
#include "tests/app/GameFixture.h"

namespace {

// Something that waits for a moment which a server has named.
struct Wait {
  const char* name;
  // Called six times in one test on state that is kept between calls, so it has to set again
  // whatever it relies on.
  std::function<bool(const QDateTime& moment)> isOver;
};

OnlineEventData& HoldTournament() {
  // Replaces any event left by an earlier call, so no old start or offset remains.
  OnlineEventData& event = Configuration()->CashRewardData.emplace();
  event.Duration = 7200;
  return event;
}

const Wait waits[]{
    {"Gem",
     [](const QDateTime& moment) {
       Account()->NakamaRewardRecords.emplace().NextGemTime = moment.toSecsSinceEpoch();
       return FreeRewards::IsDue(FreeRewards::NextGem());
     }},
    {"DaysCoins",
     [](const QDateTime& moment) {
       PeriodicRewardRecord& daily = Configuration()->PeriodicRewards[PeriodicRewardType::Daily];
       daily.timeSpan = 86400;
       // With a span of 86400 s, a last receipt one day before the moment makes the next one due
       // at the moment itself.
       daily.lastRecivedTime = moment.addDays(-1);
       return FreeRewards::IsDue(FreeRewards::NextDailyCoins());
     }},
    {"FreeSpin",
     [](const QDateTime& moment) {
       Configuration()->luckyWheelDataDictionary[LuckyWheelType::Free].nextSpinTime = moment;
       return FreeRewards::IsDue(FreeRewards::NextFreeSpin());
     }},
    {"RequestForReRolls",
     [](const QDateTime& moment) {
       const auto clan = ServiceLocator::Find<ClanDonations>();
       clan->MainDonationStack.CooldownExpirationDate = moment.toSecsSinceEpoch();
       return clan->RerollDonationAvailable();
     }},
    {"Announcement",
     [](const QDateTime& moment) {
       DeveloperAnnouncement special;
       special.AnnouncementScope = AnnouncementScope::Special;
       special.AnnouncementMode = AnnouncementMode::Manual;
       special.ExpirationDate = moment.toSecsSinceEpoch();
       // The button goes away when the announcement expires, so not being eligible is what counts
       // as over.
       return !SpecialDevAnnouncementButtonsController::IsEligibleForMenuButton(special, {});
     }},
    {"Tournament",
     [](const QDateTime& moment) {
       // Start plus 7200 s plus the grace gives the moment, so the timer has to last through the
       // grace and not just to the event's end.
       HoldTournament().StartDate = moment.addSecs(-7200 - Tournament::grace);
       auto* panel = ClientCoordinator::Instance().OpenPanel<Panel_CashReward>(false);
       panel->Setup();
       return !panel->timerShown;
     }},
    {"TournamentsLastPhase",
     [](const QDateTime& moment) {
       OnlineEventData& event = HoldTournament();
       event.AlgorithmicOffset = 600;
       // The event starts 6600 s before the moment and ends 600 s after it, so its last 600 s
       // begin exactly at the moment.
       event.StartDate = moment.addSecs(-7200 + 600);
       return CashRewardButton::IsAlgorithmic();
     }},
    {"Vote",
     [](const QDateTime& moment) {
       VoteData state;
       state.CurrentPhaseExpiration = moment.toSecsSinceEpoch();
       MatchVoteManager vote;
       vote.Setup(PlayerGameID::Player_One, state);
       // Read before closing, so that the answer comes from the running vote.
       const bool isOver = vote.timerText.value().isEmpty();
       vote.Close();
       return isOver;
     }},
    {"Countdown",
     [](const QDateTime& moment) {
       QProperty<QString> text;
       Countdown countdown(text);
       bool isOver = false;
       countdown.Until(moment, [&] { isOver = true; });
       // The end is reported by callback, so the clock has to move once; one second is little
       // against the margin of 1800.
       Clock().Advance(1);
       return isOver;
     }},
    {"Reminder",  // which the device's own clock sets off
     [](const QDateTime& moment) {
       const auto system = std::make_shared<DesktopNotifications>();
       NotificationManager(system).RegisterLuckyWheelNotification(moment);
       // The fire time is in device time and is compared with the device's clock. With a device
       // 3600 s fast, a moment 1800 s ahead has to be scheduled 5400 s after the server's present.
       return system->Scheduled().Values().last().fireTime <= Clock().UtcNow().toSecsSinceEpoch();
     }},
};

struct ServersMoments : GameFixture, testing::WithParamInterface<Wait> {};

}  // namespace

TEST_P(ServersMoments, ComeWhateverTheDevicesClockSays) {
  const QDateTime now = QDateTime::fromSecsSinceEpoch(1'800'000'000, Qt::UTC);
  // The error is larger than the margin: to a device 3600 s fast, a moment 1800 s ahead looks 1800
  // s past. Code that read the device's clock would fail one of the two checks.
  for (const int fast : {-3600, 0, 3600}) {
    SCOPED_TRACE(fast);
    // The device's clock is set first, so that the server's time is then told against the clock it
    // has to correct.
    Clock().SetUtcNow(now.addSecs(fast));
    Configuration()->SetServerTime(now.toSecsSinceEpoch());
    EXPECT_TRUE(GetParam().isOver(now.addSecs(-1800)));
    EXPECT_FALSE(GetParam().isOver(now.addSecs(1800)));
  }
}

INSTANTIATE_TEST_SUITE_P(Game, ServersMoments, testing::ValuesIn(waits),
                         [](const auto& wait) { return std::string(wait.param.name); });
