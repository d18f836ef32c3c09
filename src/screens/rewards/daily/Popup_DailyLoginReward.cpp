#include "screens/rewards/daily/Popup_DailyLoginReward.h"

#include "backend/data/DependencyHandler.h"
#include "backend/session/OwnProfile.h"
#include "frame/ClientCoordinator.h"
#include "model/AccountManager.h"
#include "model/GameConfigurationManager.h"
#include "platform/Guarded.h"
#include "realtime/RewardClaims.h"
#include "screens/rewards/reveal/Popup_Reward.h"
#include "services/analytics/BIManager.h"
#include "services/audio/AudioManager.h"
#include "services/device/NotificationManager.h"
#include "services/texts/UtilityService.h"

static constexpr int daysOfStreak = 7;
static constexpr double sliderTime = 1.5;

// As the template lets the niches spring up one after another, and the button last.
static constexpr double introTime = 0.5 + 1 + 0.2 * daysOfStreak + 0.5 + 0.5;

// What tells the two kinds of rewards apart.
struct Popup_DailyLoginReward::Kind {
  const char* claimType;
  bool NakamaRewardRecords::*isEligible;
  int NakamaRewardRecords::*track;
  const char* reportedAs;
  bool comesDaily;
};
const Popup_DailyLoginReward::Kind Popup_DailyLoginReward::streak{
    "login_streak", &NakamaRewardRecords::EligibleLoginStreak, &NakamaRewardRecords::LoginStreakRewardTrack,
    "LoginStreak_", true};
const Popup_DailyLoginReward::Kind Popup_DailyLoginReward::milestone{
    "days_active", &NakamaRewardRecords::EligibleDaysActive, &NakamaRewardRecords::DaysActiveRewardTrack,
    "DaysActive_", false};

// Nobody is called away from a match: home looks again afterwards.
void Popup_DailyLoginReward::OpenIfDue() {
  const Panel* top = Coordinator().PanelAtDepth<Panel>(1);
  if (top && top->IsMatch()) return;
  const auto account = Account();
  const auto& records = account->NakamaRewardRecords;
  const bool isDue = records && (records->EligibleLoginStreak || records->EligibleDaysActive);
  if (!isDue || !Texts()->IsPlayedBefore() || (latest && latest->IsOpen())) return;
  Coordinator().OpenPopup<Popup_DailyLoginReward>(true)->Setup(*records, true);
  Coordinator().ShowOneByOne();
}

// The server may have told anew meanwhile.
void Popup_DailyLoginReward::LookUp() {
  records = Account()->NakamaRewardRecords.value_or(records);
}

void Popup_DailyLoginReward::Setup(const NakamaRewardRecords& newRecords, bool forceToClaim) {
  latest = this;
  records = newRecords;
  const auto configuration = Configuration();
  for (int day = 1; day <= daysOfStreak; ++day)
    dailyLoginRewards.Append(new DailyLoginRewardPresenter(configuration->DailyLoginRewards.Get(day)));
  for (const int days : configuration->DaysActiveRewards.Keys()) {
    daysActiveRewards.Append(new DaysActiveRewardPresenter(days));
    daysActiveEnd = days;
  }
  closeButton = !forceToClaim;
  Appear();
  Show();
  Analytics()->GameAnalyticsDesign("Daily login", "Show");
  Clock().Delay(this, introTime, [this] { claimButtonInteractable = true; });
}

void Popup_DailyLoginReward::Show() {
  const auto show = [](auto* reward, int number, int track, bool isEligible) {
    reward->isActive = isEligible && number == track;
    reward->isClaimed = !reward->isActive && number <= track;
  };
  for (int i = 0; i < dailyLoginRewards.size(); ++i)
    show(dailyLoginRewards.at(i), i + 1, records.LoginStreakRewardTrack, records.EligibleLoginStreak);
  for (int i = 0; i < daysActiveRewards.size(); ++i)
    show(daysActiveRewards.at(i), daysActiveRewards.at(i)->days, records.DaysActiveRewardTrack,
         records.EligibleDaysActive);
  const double from = daysActiveSlider, way = records.DaysActiveRewardTrack - from;
  Clock().Tween(this, sliderTime, QEasingCurve::OutQuad,
                [=, this](double progress) { daysActiveSlider = from + way * progress; });
}

void Popup_DailyLoginReward::ClaimReward() {
  if (!claimButtonInteractable) return;
  claimButtonInteractable = false;
  AudioManager::Instance().Play("BUTTON");
  LookUp();
  if (records.EligibleLoginStreak) {
    if (records.LoginStreakRewardTrack == daysOfStreak) Analytics()->FirebaseCostumeEvent("LoginStreakDay7");
    Launch("the day's reward", Claim(streak));
  } else if (records.EligibleDaysActive) {
    Launch("the reward for days played", Claim(milestone));
  } else {
    Close();
    Coordinator().ShowNotice(Texts()->GetGeneralLocalizedString("recived_prizes"));
  }
}

static void TellOfFailure(int status, bool isTaken) {
  const QString text =
      Texts()->GetGeneralLocalizedString(isTaken ? "recived_prizes" : "reward_collection_failed");
  Coordinator().ShowNotice(QString(text).replace("{0}", QString::number(status)));
}

// Only a reward that was granted or refused is gone. What was granted is the player's also when he has left.
QCoro::Task<> Popup_DailyLoginReward::Claim(const Kind& kind) {
  const QPointer self(this);
  const auto account = Account();
  const QString level = QString::number(account->userModel->level);
  const QString reported = kind.reportedAs + QString::number(records.*kind.track);
  const auto answer = co_await ServiceLocator::Find<RewardClaims>()->ClaimNakamaReward(kind.claimType);
  const int status = answer.ResponseCode;
  const bool isGranted = status / 100 == 2, isRefused = status / 100 == 4;
  if (isGranted || isRefused) {
    if (account->NakamaRewardRecords) (*account->NakamaRewardRecords).*kind.isEligible = false;
    if (self) records.*kind.isEligible = false;
  }
  if (!isGranted) {
    if (self) Close();
    co_return TellOfFailure(status, kind.comesDaily && status == 406);
  }
  if (kind.comesDaily)
    ServiceLocator::Find<NotificationManager>()->RegisterDailyLoginRewardNotification(
        Clock().UtcNow().toLocalTime().addDays(1));
  const QList<BasicReward> rewards = ClaimedRewards(answer.RewardEntries, "LoginReward");
  for (const BasicReward& reward : rewards)
    Profile()->Book(reward.bundleReward.bundleRewardType, reward.bundleReward.amount);
  // A milestone is reported with each thing that it brings.
  for (qsizetype i = 0; i < (kind.comesDaily ? 1 : rewards.size()); ++i)
    Analytics()->GameAnalyticsDesign("Daily login", "Claim", reported, level);
  co_await Coordinator().UpdateProfileData();
  co_await DependencyHandler::NotifyBoosterClaimed(rewards);
  if (self) GoOn();
  Coordinator().OpenPopup<Popup_Reward>(true)->Setup(rewards, {});
}

// It stays while the chest of the days played still waits.
void Popup_DailyLoginReward::GoOn() {
  LookUp();
  if (!records.EligibleDaysActive) return Close();
  Show();
  claimButtonInteractable = true;
}
