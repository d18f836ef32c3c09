#include "screens/rewards/hub/PoorPeopleTimeBasedItemPresenter.h"

#include "backend/data/DependencyHandler.h"
#include "frame/ClientCoordinator.h"
#include "frame/adverts/AdType.h"
#include "model/AccountManager.h"
#include "model/EventBroker.h"
#include "model/FreeRewards.h"
#include "model/GameConfigurationManager.h"
#include "platform/DateText.h"
#include "platform/Guarded.h"
#include "realtime/AccountStorage.h"
#include "screens/rewards/daily/Popup_Ad.h"
#include "services/audio/AudioManager.h"
#include "services/device/NotificationManager.h"
#include "services/texts/UtilityService.h"

PoorPeopleTimeBasedItemPresenter::PoorPeopleTimeBasedItemPresenter(PoorPeopleRewardType kind) {
  const auto look = PoorPeopleReward::Of(kind);
  icon = look.icon;
  title = look.title;
  dscreption = look.descreption;
}

// The action may set this up anew.
void PoorPeopleTimeBasedItemPresenter::Click() {
  AudioManager::Instance().Play("BUTTON");
  if (const Action take = action)
    take();
  else
    Coordinator().ShowNotice(Texts()->GetGeneralLocalizedString("not_time_yet"));
}

void PoorPeopleTimeBasedItemPresenter::ShowReady() {
  countdown.Stop();
  ready = true;
  lit = true;
}

void PoorPeopleTimeBasedItemPresenter::Wait(const QDateTime& unlock, Action ended) {
  ready = false;
  lit = false;
  countdown.Stop();
  if (unlock.isValid())
    countdown.Until(unlock, std::move(ended));
  else
    timertext = QString();
}

void PoorPeopleTimeBasedItemPresenter::Wait(const QDateTime& unlock) {
  Wait(unlock, [this] { lit = true; });
}

void PoorPeopleTimeBasedItemPresenter::Setup(Action newAction) {
  action = std::move(newAction);
  action ? ShowReady() : Wait(FreeRewards::NextDailyCoins());
}

// The wheel

void PoorPeopleTimeBasedItemPresenter::LuckyWheelSetup(Action newAction) {
  static const QDateTime never(QDate(9999, 12, 31), QTime(23, 59, 59));
  action = std::move(newAction);
  if (!action) return Wait(never);
  ShowNextSpin();
  Launch("the free spin", AskForNextSpin());
}

// Until the answer comes, and without one, the last known time serves.
QCoro::Task<> PoorPeopleTimeBasedItemPresenter::AskForNextSpin() {
  const QPointer self(this);
  co_await DependencyHandler::GetLuckyWheelState();
  if (self) ShowNextSpin();
}

static bool TokenPaysSpin() {
  const auto configuration = Configuration();
  const LuckyWheelData* wheel = configuration->luckyWheelDataDictionary.Find(LuckyWheelType::Paid);
  if (!wheel || !wheel->cost) return false;
  const auto [type, amount] = UtilityService::GetCostToUse(*wheel->cost);
  return type == CurrencyType::TokenLuckywheel && Account()->wallet->GetCurrency(type) >= amount;
}

void PoorPeopleTimeBasedItemPresenter::ShowNextSpin() {
  const QDateTime next = FreeRewards::NextFreeSpin();
  if (FreeRewards::IsDue(next) || TokenPaysSpin()) return ShowReady();
  if (next.isValid()) ServiceLocator::Find<NotificationManager>()->RegisterLuckyWheelNotification(next);
  Wait(next, [this] { ShowReady(); });
}

// The gem for an advert

void PoorPeopleTimeBasedItemPresenter::AdGemSetup(Action newAction) {
  action = std::move(newAction);
  if (!action) {
    action = [] { Coordinator().OpenPopup<Popup_Ad>(false)->Setup(AdType::Gem, {}); };
    const QDateTime lastCoins = DateFromText(Account()->LastTimeGotDailyReward(), Qt::LocalTime);
    return Wait(lastCoins.addDays(1));
  }
  SetupAdTimer();
  Events()->AdGemResult.Add(
      this, [this](bool success) { Launch("the gem for an advert", ProcessAdResult(success)); });
}

void PoorPeopleTimeBasedItemPresenter::SetupAdTimer() {
  const QDateTime next = FreeRewards::NextGem();
  FreeRewards::IsDue(next) ? ShowReady() : Wait(next, [this] { SetupAdTimer(); });
}

QCoro::Task<> PoorPeopleTimeBasedItemPresenter::ProcessAdResult(bool success) {
  const QPointer self(this);
  if (success) {
    const auto storage = ServiceLocator::Find<AccountStorage>();
    co_await Launch("the next gem's time", storage->SetSessionData(true));
  }
  if (self) SetupAdTimer();
}
