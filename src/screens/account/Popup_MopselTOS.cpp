#include "screens/account/Popup_MopselTOS.h"

#include <QDesktopServices>
#include <QUrl>

#include "model/GameConfigurationManager.h"
#include "screens/account/Popup_TOS.h"

void Popup_MopselTOS::Setup(std::function<void()> onAccepted) {
  accepted = std::move(onAccepted);
  mustAccept = bool(accepted);
  Appear();
}

void Popup_MopselTOS::Ok() {
  Popup_TOS::Accept();
  if (const auto goOn = std::exchange(accepted, {})) goOn();
  Close();
}

void Popup_MopselTOS::PrivacyPolicy() {
  QDesktopServices::openUrl(QUrl(Configuration()->gameConfig->privacyPolicyUrl));
}

void Popup_MopselTOS::OnEscapeButton() {
  if (!mustAccept) Popup::OnEscapeButton();
}
