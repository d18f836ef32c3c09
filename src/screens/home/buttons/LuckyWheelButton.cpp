#include "screens/home/buttons/LuckyWheelButton.h"

#include "backend/requests/LuckyWheels.h"
#include "frame/ClientCoordinator.h"
#include "model/FreeRewards.h"
#include "model/GameConfigurationManager.h"
#include "platform/Guarded.h"
#include "screens/rewards/wheel/Panel_LuckyWheel.h"
#include "services/audio/AudioManager.h"
#include "services/device/NotificationManager.h"
#include "services/texts/LudoExtension.h"

// It looks once a second: what the servers tell of the wheels may come later.
void LuckyWheelButton::Setup() {
  Clock().Cancel(this);
  if (!IsOnline()) return;
  ShowNextSpin();
  Clock().Every(this, 1, 1, [this] { ShowNextSpin(); });
  Launch("the free spin", AskWhen());
}

// The answer puts the time of the next spin where every screen reads it; without one the last known serves.
QCoro::Task<> LuckyWheelButton::AskWhen() {
  const QPointer self(this);
  co_await Ask(std::make_shared<GetLuckyWheelState>());
  if (!self) co_return;
  ShowNextSpin();
  if (const QDateTime next = FreeRewards::NextFreeSpin(); next.isValid() && !ready)
    ServiceLocator::Find<NotificationManager>()->RegisterLuckyWheelNotification(next);
}

void LuckyWheelButton::ShowNextSpin() {
  const QDateTime next = FreeRewards::NextFreeSpin();
  ready = FreeRewards::IsDue(next);
  const qint64 left = Configuration()->GetCurrentServerTimeUtc().secsTo(next);
  timerText = ready || !next.isValid() ? "" : LudoExtension::Countdown(left, 3);
}

void LuckyWheelButton::Click() {
  AudioManager::Instance().Play("BUTTON");
  if (!IsOnline()) return Coordinator().ShowError(TarnwickErrorType::InternetConnectionFail, false);
  Coordinator().OpenPanel<Panel_LuckyWheel>(false)->Setup();
}
