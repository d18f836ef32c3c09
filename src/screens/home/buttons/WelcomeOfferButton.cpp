#include "screens/home/buttons/WelcomeOfferButton.h"

#include "model/AccountManager.h"
#include "model/EventBroker.h"
#include "screens/home/buttons/RollingOfferButton.h"

// It needs to know how old the account is.
void WelcomeOfferButton::Setup() {
  Events()->NakamaAccountCached.Add(this, [this] { DependencyCheck(); });
  if (Account()->AccountCreationTime.isValid()) DependencyCheck();
}

// Whoever has only just signed up gets it the next time.
bool WelcomeOfferButton::IsForPlayer() const {
  return !HasJustSignedUp();
}

void WelcomeOfferButton::Configure(bool active) {
  OfferChainButton::Configure(active);
  if (!rollingOfferButton) return;
  if (active)
    rollingOfferButton->shown = false;
  else
    rollingOfferButton->DependencyCheck();
}
