#include "screens/home/buttons/AdGemButton.h"

#include "frame/ClientCoordinator.h"
#include "frame/adverts/AdType.h"
#include "model/FreeRewards.h"
#include "model/GameConfigurationManager.h"
#include "screens/rewards/daily/Popup_Ad.h"
#include "services/audio/AudioManager.h"
#include "services/texts/LudoExtension.h"

// It looks once a second: the servers tell later when the next gem is due, and anew after each.
void AdGemButton::Setup() {
  shown = IsOnline();
  Clock().Cancel(this);
  if (!shown) return;
  SetupAdTimer();
  Clock().Every(this, 1, 1, [this] { SetupAdTimer(); });
}

void AdGemButton::SetupAdTimer() {
  const QDateTime next = FreeRewards::NextGem();
  ready = !next.isValid() || FreeRewards::IsDue(next);
  if (!ready)
    timerText = LudoExtension::Countdown(Configuration()->GetCurrentServerTimeUtc().secsTo(next), 3);
}

void AdGemButton::Click() {
  if (!IsOnline()) return;
  AudioManager::Instance().Play("BUTTON");
  Coordinator().OpenPopup<Popup_Ad>(false)->Setup(AdType::Gem, {});
}
