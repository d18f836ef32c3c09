#pragma once

#include "screens/account/OtpPopup.h"

// An e-mail address and its code.
class EmailPopup : public OtpPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the choice of account")

 protected:
  using OtpPopup::OtpPopup;
  const char* AddressError() const override;
  std::shared_ptr<PlainPostRequest> CodeRequest(bool again) const override;
};

// Links the address to the guest's account.
class EmailLinkPopup : public EmailPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the choice of account")

 public:
  void SetProfileName() override;

 protected:
  EmailLinkPopup(Rules rules, const char* nameError) : EmailPopup(std::move(rules)), nameError(nameError) {}
  std::shared_ptr<PlainPostRequest> CodeRequest(bool again) const override;
  QCoro::Task<std::optional<int>> Check() override;

 private:
  QCoro::Task<> SendProfileName();

  const char* const nameError;
};
