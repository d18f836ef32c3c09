/*
 * Proves a phone number by its code and signs in to the account that the answer carries.
 */
#include "screens/account/Popup_PhoneNumberLogin.h"

#include "screens/account/AccountChange.h"

// On checking, a 404 says that no account was found. A 500 isn't named here, unlike in the popup
// that links a number, and shows as a connection error.
Popup_PhoneNumberLogin::Popup_PhoneNumberLogin()
    : OtpPopup({"sign_in_mobile_number",
                120,
                phoneRefusals,
                {{429, "too_many_requests"}, {0, "send_verify_code_failed"}},
                {{429, "too_many_requests"},
                 {422, "otp_has_expired"},
                 {404, "account_not_found"},
                 {403, "id_incorrect"}}}) {
  sendWays = 2;
}

std::shared_ptr<PlainPostRequest> Popup_PhoneNumberLogin::CodeRequest(bool) const {
  // Asks in the same way for the first code and for another.
  return std::make_shared<ResendPhoneNumberOtpRequest>(address, otpMode);
}

// Whoever has left the popup meanwhile keeps the account that he has.
QCoro::Task<std::optional<int>> Popup_PhoneNumberLogin::Check() {
  const QPointer self(this);
  const auto answer = co_await Ask(std::make_shared<VerifyPhoneNumberLoginRequest>(code, address));
  if (!answer) co_return answer.status;
  if (self && self->IsOpen()) AccountChange::SignInTo(*answer.record);
  co_return std::nullopt;
}
