#include "screens/home/buttons/AdGemButton.h"

#include "model/FreeRewards.h"
#include "platform/Guarded.h"
#include "realtime/NakamaManager.h"

void AdGemButton::Setup() {
  shown = IsOnline();
  if (shown) Launch("the next gem", LookWhen());
}

QCoro::Task<> AdGemButton::LookWhen() {
  const QPointer self(this);
  SetupAdTimer();
  co_await ServiceLocator::Find<NakamaManager>()->GetSessionData();
  if (self) SetupAdTimer();
}

void AdGemButton::SetupAdTimer() {
  const QDateTime next = FreeRewards::NextGem();
  ready = !next.isValid() || FreeRewards::IsDue(next);
  if (ready)
    countdown.Stop();
  else
    countdown.Until(next, [this] { SetupAdTimer(); });
}
