#include "screens/account/EmailPopup.h"

#include "backend/requests/Profile.h"
#include "backend/session/OwnProfile.h"
#include "backend/session/Spending.h"
#include "model/AccountManager.h"
#include "model/GameConfigurationManager.h"
#include "screens/account/AccountChange.h"
#include "services/analytics/BIManager.h"
#include "services/audio/AudioManager.h"
#include "services/texts/UtilityService.h"

const char* EmailPopup::AddressError() const {
  return UtilityService::IsMailValid(address) ? nullptr : "incorrect_email";
}

std::shared_ptr<PlainPostRequest> EmailPopup::CodeRequest(bool) const {
  return std::make_shared<ResendOtpRequest>(address, Configuration()->DeviceID, false);
}

std::shared_ptr<PlainPostRequest> EmailLinkPopup::CodeRequest(bool again) const {
  if (again) return EmailPopup::CodeRequest(again);
  return std::make_shared<LinkEmailForGuestUserRequest>(address);
}

// The account has the address now, whether the popup is still there or not.
QCoro::Task<std::optional<int>> EmailLinkPopup::Check() {
  using Answer = RequestAnswer<VerifyLinkEmailRequest::Response>;
  const QPointer self(this);
  const auto request = std::make_shared<VerifyLinkEmailRequest>(code, address);
  const auto verify = [request]() -> QCoro::Task<Answer> {
    const Answer answer = co_await Ask(request);
    if (answer) Profile()->ProcessAuthenticateResponse(*answer.record, true);
    co_return answer;
  };
  const auto linked = co_await Spend("linking an e-mail address", verify,
                                     InProfile([] { return Account()->HasSubmittedEmail; }));
  if (!linked) co_return linked.status;
  Account()->SetProfileNameGiven(false);
  if (const auto& reward = Configuration()->EmailReward)
    Analytics()->GameAnalyticsResource(true, reward->bundleRewardType, reward->amount, "AccountLinked", true);
  if (self && self->IsOpen()) AccountChange::OpenNewHome();
  co_return std::nullopt;
}

void EmailLinkPopup::SetProfileName() {
  AudioManager::Instance().Play("BUTTON");
  if (!UtilityService::IsProfileNameFormatValid(profileNameInput))
    profileNameInputErrorText = Texts()->GetGeneralLocalizedString(nameError);
  else if (submitNameEnabled)
    Launch("a new name", SendProfileName());
}

QCoro::Task<> EmailLinkPopup::SendProfileName() {
  const QPointer self(this);
  submitNameEnabled = false;
  const auto answer = co_await Ask(std::make_shared<UpdateProfileNameRequest>(profileNameInput));
  if (answer) {
    Profile()->ProcessAuthenticateResponse(*answer.record, true);
    Account()->SetProfileNameGiven(true);
  }
  if (!self) co_return;
  submitNameEnabled = true;
  const char* const reason = answer.status / 100 == 4 ? nameError : "internet_connection_error";
  profileNameInputErrorText = answer ? QString() : Texts()->GetGeneralLocalizedString(reason);
  if (answer && IsOpen()) AccountChange::OpenNewHome();
}
