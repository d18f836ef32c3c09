#pragma once

#include "screens/account/OtpPopup.h"

// Signs in to the account that a phone number belongs to.
class Popup_PhoneNumberLogin : public OtpPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the choice of account")

 public:
  Popup_PhoneNumberLogin();

 protected:
  std::shared_ptr<PlainPostRequest> CodeRequest(bool again) const override;
  QCoro::Task<std::optional<int>> Check() override;
};
