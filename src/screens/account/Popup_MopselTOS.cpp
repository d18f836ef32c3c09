/*
 * Shows terms and runs the caller's continuation once they are accepted.
 */
#include "screens/account/Popup_MopselTOS.h"

#include "model/GameConfigurationManager.h"
#include "platform/Links.h"
#include "screens/account/Popup_TOS.h"

void Popup_MopselTOS::Setup(std::function<void()> onAccepted) {
  accepted = std::move(onAccepted);
  mustAccept = bool(accepted);
  Appear();
}

void Popup_MopselTOS::Ok() {
  Popup_TOS::Accept();
  // The exchange empties accepted before the call, so a second press can't continue twice.
  if (const auto goOn = std::exchange(accepted, {})) goOn();
  Close();
}

void Popup_MopselTOS::PrivacyPolicy() {
  Links::Open(Configuration()->gameConfig->privacyPolicyUrl);
}

void Popup_MopselTOS::OnEscapeButton() {
  if (!mustAccept) Popup::OnEscapeButton();
}
