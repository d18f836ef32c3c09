/*
 * Proves an e-mail address by its code and signs in to the account that the answer carries.
 */
#include "screens/account/Popup_EmailLogin.h"

#include "screens/account/AccountChange.h"

// The last table has no entry for 0: a 400 on checking leaves the line as it is, or puts "error"
// in an empty one.
Popup_EmailLogin::Popup_EmailLogin()
    : EmailPopup({"sign_in_email",
                  60,
                  {{429, "too_many_requests"}, {409, "email_already_registered"}, {0, "incorrect_email"}},
                  {{429, "too_many_requests"}, {0, "send_verify_code_failed"}},
                  {{429, "too_many_requests"}, {422, "otp_has_expired"}, {403, "id_incorrect"}}}) {}

// Whoever has left the popup meanwhile keeps the account that he has.
QCoro::Task<std::optional<int>> Popup_EmailLogin::Check() {
  const QPointer self(this);
  const auto answer = co_await Ask(std::make_shared<VerifyEmailRequest>(code, address));
  if (!answer) co_return answer.status;
  if (self && self->IsOpen()) AccountChange::SignInTo(*answer.record);
  // No refusal is reported for a popup that was left, either.
  co_return std::nullopt;
}
