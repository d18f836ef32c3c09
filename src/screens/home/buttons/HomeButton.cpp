#include "screens/home/buttons/HomeButton.h"

#include "frame/ClientCoordinator.h"
#include "model/ClientState.h"
#include "services/audio/AudioManager.h"
#include "services/texts/UtilityService.h"

bool HomeButton::IsOnline() {
  return ClientState::Current() == LudoClientState::Online;
}

void HomeButton::Click() {
  AudioManager::Instance().Play("BUTTON");
  if (IsOnline()) Coordinator().ShowNotice(Texts()->GetGeneralLocalizedString("coming_soon"));
}
