#include "screens/home/buttons/ReferralButton.h"

#include "model/ClientState.h"
#include "model/GameConfigurationManager.h"

void ReferralButton::Setup() {
  shown = Configuration()->IsForeign() || ClientState::isVarezoduNabar;
}
