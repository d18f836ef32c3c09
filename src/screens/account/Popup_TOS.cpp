#include "screens/account/Popup_TOS.h"

#include "frame/ClientCoordinator.h"
#include "model/AccountManager.h"
#include "screens/account/Popup_MoreTOS.h"
#include "services/texts/MatchCounters.h"

void Popup_TOS::Accept() {
  Account()->SetIsTOSAgreed(true);
  ServiceLocator::Find<MatchCounters>()->OnboardingActionHappened(OnboardingState::TosAccepted);
}

void Popup_TOS::Setup(TOS_State state, std::function<void()> onAccepted) {
  mustAccept = state == NotOptional;
  accepted = std::move(onAccepted);
  Appear();
}

void Popup_TOS::ViewMore() {
  Coordinator().OpenPopup<Popup_MoreTOS>(true)->Setup();
}

void Popup_TOS::Ok() {
  if (mustAccept) {
    Accept();
    if (const auto goOn = std::exchange(accepted, {})) goOn();
  }
  Close();
}
