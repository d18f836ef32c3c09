#include "screens/home/buttons/ReferralButton.h"

#include "frame/ClientCoordinator.h"
#include "model/Edition.h"
#include "model/GameConfigurationManager.h"
#include "screens/rewards/codes/Popup_Referral.h"
#include "services/audio/AudioManager.h"

void ReferralButton::Setup() {
  shown = CurrentEdition() != Edition::Publisher;
}

void ReferralButton::Click() {
  AudioManager::Instance().Play("BUTTON");
  if (IsOnline()) Coordinator().OpenPopup<Popup_Referral>(false)->Setup();
}
