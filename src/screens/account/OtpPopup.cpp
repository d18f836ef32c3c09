/*
 * Takes an address, has a code sent to it and lets the derived popup prove the code through Check.
 * The button handlers test their enabled flag and launch a coroutine, which switches flags off
 * while it waits for the server and restores them afterwards. Refusals end in Show, which picks
 * the text from the popup's own rules. The resend button hangs on the countdown's text: it works
 * just when that text is empty.
 */
#include "screens/account/OtpPopup.h"

#include "model/GameConfigurationManager.h"
#include "platform/HttpStatus.h"
#include "services/audio/AudioManager.h"
#include "services/texts/DrawnText.h"
#include "services/texts/UtilityService.h"

const OtpPopup::Refusals OtpPopup::phoneRefusals{
    {429, "too_many_requests"}, {409, "mobile_number_registered"}, {0, "mobile_number_incorrect"}};

void OtpPopup::Setup() {
  Appear();
  titleText = Texts()->GetGeneralLocalizedString(rules.title);
  verifySection = false;
  profileNameSection = false;
  inputErrorText = "";
}

void OtpPopup::SendOtp(int way) {
  AudioManager::Instance().Play("BUTTON");
  if (!sendEnabled) return;
  address = DrawnText::WithLatinDigits(input);
  otpMode = PhoneNumberOtpMode(way);
  if (const char* error = AddressError())
    inputErrorText = Texts()->GetGeneralLocalizedString(error);
  else
    Launch("asking for a code", AskForCode(false));
}

void OtpPopup::ResendOtp() {
  AudioManager::Instance().Play("BUTTON");
  if (resendEnabled) Launch("asking for another code", AskForCode(true));
}

void OtpPopup::Verify() {
  AudioManager::Instance().Play("BUTTON");
  if (submitEnabled) Launch("checking a code", CheckCode());
}

QCoro::Task<> OtpPopup::AskForCode(bool again) {
  const QPointer self(this);
  sendEnabled = false;
  resendEnabled = false;
  const auto answer = co_await Ask(CodeRequest(again));
  // The popup may be destroyed during the wait; self is null then and no member may be touched.
  if (!self) co_return;
  sendEnabled = true;
  if (answer) {
    verifySection = true;
    otpInputErrorText = "";
    co_return StartWaiting();
  }
  GlobalLogger::Log("asking for a code: " + HttpStatusName(answer.status));
  Show(again ? otpInputErrorText : inputErrorText, again ? rules.resend : rules.send, answer.status);
  Unlock();
}

QCoro::Task<> OtpPopup::CheckCode() {
  const QPointer self(this);
  submitEnabled = false;
  resendEnabled = false;
  code = DrawnText::WithLatinDigits(otpInput);
  const std::optional<int> refusal = co_await Check();
  if (!self) co_return;
  submitEnabled = true;
  Unlock();
  if (!refusal) co_return;
  GlobalLogger::Log("checking a code: " + HttpStatusName(*refusal));
  // A 4xx, or a status that the rules name, is a verdict on the code: 422 / 100 is 4. A 503 that
  // no rule names becomes 0 and shows as a connection error.
  const bool isChecked = *refusal / 100 == 4 || rules.verify.Contains(*refusal);
  Show(otpInputErrorText, rules.verify, isChecked ? *refusal : 0);
}

void OtpPopup::StartWaiting() {
  countdown.Until(Configuration()->GetCurrentServerTimeUtc().addSecs(rules.seconds), [this] {
    // The text must be emptied before Unlock, which reads it.
    otpResendTimer = "";
    Unlock();
  });
}

// Another code may be asked for unless its time still runs: a refusal must not leave the player without a way
// on.
void OtpPopup::Unlock() {
  resendEnabled = otpResendTimer.value().isEmpty();
}

// Looks for the status's own text, then for the one under 0. With neither, a line that already
// says something stays, and an empty one gets "error".
void OtpPopup::Show(QProperty<QString>& line, const Refusals& texts, int status) {
  if (status == 0) {  // whoever wasn't reached, or couldn't look, has refused nothing
    line = Texts()->GetGeneralLocalizedString("internet_connection_error");
    return;
  }
  const char* const* text = texts.Find(status);
  if (!text) text = texts.Find(0);
  static const char* const unknown = "error";
  if (!text && !line.value().isEmpty()) return;
  if (!text) text = &unknown;
  const bool tellsStatus = qstrcmp(*text, "send_verify_code_failed") == 0;
  line = Texts()->GetGeneralLocalizedString(*text) + (tellsStatus ? HttpStatusName(status) : QString());
}
