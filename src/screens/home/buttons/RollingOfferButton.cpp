#include "screens/home/buttons/RollingOfferButton.h"

#include "backend/data/DependencyHandler.h"
#include "model/GameConfigurationManager.h"
#include "platform/Guarded.h"
#include "realtime/NakamaManager.h"
#include "screens/home/buttons/WelcomeOfferButton.h"

void RollingOfferButton::DependencyCheck() {
  const auto& offer = Configuration()->RollingOfferData;
  if (!IsOnline() || offer) return Configure(IsOnline() && offer->enable);
  Launch("the offers", DependencyGet());
}

QCoro::Task<> RollingOfferButton::DependencyGet() {
  const QPointer self(this);
  const bool came = co_await DependencyHandler::GetSpecialOfferPackages();
  if (self) Configure(came && Configuration()->RollingOfferData);
}

void RollingOfferButton::Configure(bool active) {
  if (active) return CheckPersistentData();
  countdown.Stop();
  shown = false;
}

void RollingOfferButton::CheckPersistentData() {
  Launch("the rolling offer", ShowChain());
}

QCoro::Task<> RollingOfferButton::ShowChain() {
  const QPointer self(this);
  const auto stored = co_await ServiceLocator::Find<NakamaManager>()->GetPersistentData();
  const auto offer = Configuration()->RollingOfferData;
  if (!self) co_return;
  if (!offer) co_return Configure(false);
  const NakamaPersistentData taken = stored.value_or(NakamaPersistentData());
  const int progress = taken.RollingOfferName == offer->name ? taken.ProgressRollingOffer : 0;
  const qint64 left = Clock().UtcNow().secsTo(offer->expireDateTime);
  if (left <= 0 || progress >= WelcomeOfferButton::packs) co_return Configure(false);
  shown = true;
  countdown.Last(double(left), [this] { shown = false; });
}
