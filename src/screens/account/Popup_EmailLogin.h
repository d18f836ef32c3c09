#pragma once

#include "screens/account/EmailPopup.h"

// Signs in to the account that an e-mail address belongs to.
class Popup_EmailLogin : public EmailPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the choice of account")

 public:
  Popup_EmailLogin();

 protected:
  QCoro::Task<std::optional<int>> Check() override;
};
