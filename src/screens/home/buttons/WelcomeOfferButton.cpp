#include "screens/home/buttons/WelcomeOfferButton.h"

#include "backend/data/DependencyHandler.h"
#include "model/AccountManager.h"
#include "model/EventBroker.h"
#include "model/GameConfigurationManager.h"
#include "platform/Guarded.h"
#include "realtime/NakamaManager.h"
#include "screens/home/buttons/RollingOfferButton.h"

static constexpr int welcomeDays = 3;

// It needs to know how old the account is.
void WelcomeOfferButton::Setup() {
  Events()->NakamaAccountCached.Add(this, [this] { DependencyCheck(); });
  if (Account()->AccountCreationTime.isValid()) DependencyCheck();
}

void WelcomeOfferButton::DependencyCheck() {
  const auto& offer = Configuration()->WelcomeOfferData;
  if (!IsOnline() || offer) return Configure(IsOnline() && offer->enable);
  Launch("the offers", DependencyGet());
}

QCoro::Task<> WelcomeOfferButton::DependencyGet() {
  const QPointer self(this);
  const bool came = co_await DependencyHandler::GetSpecialOfferPackages();
  if (self) Configure(came);
}

void WelcomeOfferButton::Configure(bool active) {
  if (active) return CheckPersistentData();
  countdown.Stop();
  shown = false;
}

void WelcomeOfferButton::CheckPersistentData() {
  Launch("the welcome offer", ShowChain());
}

QCoro::Task<> WelcomeOfferButton::ShowChain() {
  const QPointer self(this);
  const auto server = ServiceLocator::Find<NakamaManager>();
  const auto stored = co_await server->GetPersistentData();
  if (!self) co_return;
  const QDateTime created = Account()->AccountCreationTime;
  const qint64 left = created.isValid() ? Clock().UtcNow().secsTo(created.addDays(welcomeDays)) : 0;
  const int progress = stored.value_or(NakamaPersistentData()).ProgressWelcomeOffer;
  const bool applies =
      Configuration()->WelcomeOfferData && !server->Session().Created && left > 0 && progress < packs;
  if (!applies) {
    Configure(false);
    if (rollingOfferButton) rollingOfferButton->DependencyCheck();
    co_return;
  }
  if (rollingOfferButton) rollingOfferButton->shown = false;
  shown = true;
  countdown.Last(double(left), [this] { shown = false; });
}
