#include "screens/home/buttons/LuckyWheelButton.h"

#include "backend/requests/LuckyWheels.h"
#include "frame/ClientCoordinator.h"
#include "model/FreeRewards.h"
#include "platform/Guarded.h"
#include "screens/rewards/wheel/Panel_LuckyWheel.h"
#include "services/audio/AudioManager.h"
#include "services/device/NotificationManager.h"

void LuckyWheelButton::Setup() {
  if (IsOnline()) Launch("the free spin", LookWhen());
}

// The answer puts the time of the next spin where every screen reads it; without one the last known serves.
QCoro::Task<> LuckyWheelButton::LookWhen() {
  const QPointer self(this);
  co_await Ask(std::make_shared<GetLuckyWheelState>());
  if (self) ShowNextSpin();
}

void LuckyWheelButton::ShowNextSpin() {
  const QDateTime next = FreeRewards::NextFreeSpin();
  ready = FreeRewards::IsDue(next);
  if (ready || !next.isValid()) return;
  ServiceLocator::Find<NotificationManager>()->RegisterLuckyWheelNotification(next);
  countdown.Until(next, [this] { ready = true; });
}

void LuckyWheelButton::Click() {
  AudioManager::Instance().Play("BUTTON");
  if (!IsOnline()) return Coordinator().ShowError(TarnwickErrorType::InternetConnectionFail, false);
  Coordinator().OpenPanel<Panel_LuckyWheel>(false)->Setup();
}
