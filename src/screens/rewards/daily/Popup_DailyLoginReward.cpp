#include "screens/rewards/daily/Popup_DailyLoginReward.h"

#include "backend/data/DependencyHandler.h"
#include "frame/ClientCoordinator.h"
#include "frame/KeepAsking.h"
#include "frame/purchases/Gifts.h"
#include "model/AccountManager.h"
#include "model/GameConfigurationManager.h"
#include "platform/Guarded.h"
#include "realtime/InClaims.h"
#include "realtime/RewardClaims.h"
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
  if (Coordinator().IsInMatch()) return;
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
  Fill();
  closeButton = !forceToClaim;
  Appear();
  Show();
  if (Configuration()->DailyLoginRewards.IsEmpty()) Launch("the list of daily rewards", FillLater());
  Analytics()->GameAnalyticsDesign("Daily login", "Show");
  Clock().Delay(this, introTime, [this] { claimButtonInteractable = true; });
}

void Popup_DailyLoginReward::Fill() {
  const auto configuration = Configuration();
  dailyLoginRewards.Clear();
  daysActiveRewards.Clear();
  for (int day = 1; day <= daysOfStreak; ++day)
    dailyLoginRewards.Append(new DailyLoginRewardPresenter(configuration->DailyLoginRewards.Get(day)));
  for (const int days : configuration->DaysActiveRewards.Keys()) {
    daysActiveRewards.Append(new DaysActiveRewardPresenter(days));
    daysActiveEnd = days;
  }
}

// What is due may be told before the list of what there is.
QCoro::Task<> Popup_DailyLoginReward::FillLater() {
  const QPointer self(this);
  co_await KeepAsking("the list of daily rewards", lists.Begin(), DependencyHandler::GetCustomRewards);
  if (!self) co_return;
  Fill();
  Show();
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

// A new day may have begun since the server told what is due: then it decides.
void Popup_DailyLoginReward::ClaimReward() {
  if (!claimButtonInteractable) return;
  claimButtonInteractable = false;
  AudioManager::Instance().Play("BUTTON");
  LookUp();
  if (records.EligibleLoginStreak && records.LoginStreakRewardTrack == daysOfStreak)
    Analytics()->FirebaseCostumeEvent("LoginStreakDay7");
  const bool isDay = records.EligibleLoginStreak || !records.EligibleDaysActive;
  Launch("a daily reward", Claim(isDay ? streak : milestone));
}

// A milestone is reported with each thing that it brings.
static void ReportDailyReward(const QString& what, qsizetype times) {
  const QString level = QString::number(Account()->userModel->level);
  for (qsizetype i = 0; i < times; ++i) Analytics()->GameAnalyticsDesign("Daily login", "Claim", what, level);
}

// Newer records than those that were known tell of a claim, or the wallet does.
Truth Popup_DailyLoginReward::IsClaimed(const Kind& kind) const {
  return InClaims([before = Belongings(), known = records.CalculationUnixDate, isEligible = kind.isEligible] {
    const auto& now = Account()->NakamaRewardRecords;
    const bool isTold = now && now->CalculationUnixDate > known && !((*now).*isEligible);
    return isTold || !before.Gained().isEmpty();
  });
}

// What was granted is the player's also when he has left. Only a reward that was granted or refused is gone.
QCoro::Task<> Popup_DailyLoginReward::Claim(const Kind& kind) {
  const QPointer self(this);
  const auto account = Account();
  const auto claims = ServiceLocator::Find<RewardClaims>();
  const auto read = [&kind,
                     what = kind.reportedAs + QString::number(records.*kind.track)](const auto& answer) {
    Gifts::Rewards rewards = ClaimedRewards(answer.Message->RewardEntries, "LoginReward");
    ReportDailyReward(what, kind.comesDaily ? 1 : rewards.size());
    return rewards;
  };
  const auto claim = [&kind, claims] { return claims->ClaimNakamaReward(kind.claimType); };
  const Settled end = co_await Gifts::Claim(kind.claimType, claim, IsClaimed(kind), read);
  if (end.ending != Ending::Unknown) {
    if (account->NakamaRewardRecords) (*account->NakamaRewardRecords).*kind.isEligible = false;
    if (self) records.*kind.isEligible = false;
  }
  if (end && kind.comesDaily)
    ServiceLocator::Find<NotificationManager>()->RegisterDailyLoginRewardNotification(
        Configuration()->GetCurrentServerTimeUtc().addDays(1));
  if (self) GoOn(end);
  const bool isTaken = kind.comesDaily && (end.status == 406 || end.status == 409);
  if (!end && isTaken)
    Coordinator().ShowNotice(Texts()->GetGeneralLocalizedString("recived_prizes"));
  else if (!end)
    Gifts::TellWhyNot(end);
}

// It stays while the chest of the days played still waits, and where the server couldn't be reached.
void Popup_DailyLoginReward::GoOn(const Settled& end) {
  LookUp();
  const bool isOver = end.ending == Ending::Refused || (end && !records.EligibleDaysActive);
  if (isOver) return Close();
  Show();
  claimButtonInteractable = true;
}
