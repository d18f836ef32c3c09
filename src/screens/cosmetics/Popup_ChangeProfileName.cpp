#include "screens/cosmetics/Popup_ChangeProfileName.h"

#include "backend/requests/Profile.h"
#include "backend/session/OwnProfile.h"
#include "platform/HttpStatus.h"
#include "screens/home/HomeTabs.h"
#include "screens/profile/Popup_SetFreeProfileName.h"
#include "services/analytics/BIManager.h"
#include "services/audio/AudioManager.h"
#include "services/texts/UtilityService.h"

static constexpr int longestName = 15;

static std::shared_ptr<ProfileRequest> Renaming(const QString& name, bool isFree) {
  if (isFree) return std::make_shared<UpdateProfileNameRequest>(name);
  return std::make_shared<ChangeProfileNameRequest>(Account()->Id(), name);
}

bool Popup_ChangeProfileName::IsFreeNow() {
  return Account()->userModel->profileName.isEmpty() || Popup_SetFreeProfileName::HasGuestName();
}

void Popup_ChangeProfileName::Setup(Succeeded succeeded, bool isFree) {
  succeededAction = std::move(succeeded);
  free = isFree;
  Appear();
}

void Popup_ChangeProfileName::OnValueChanged(const QString& text) {
  profileText = text;
  submitEnabled = text.size() <= longestName && UtilityService::IsProfileNameFormatValid(text);
}

void Popup_ChangeProfileName::SubmitButton() {
  AudioManager::Instance().Play("BUTTON");
  Launch("a new name", Submit());
}

// Once it is sent it counts, whether this popup is still open or not.
QCoro::Task<> Popup_ChangeProfileName::Submit() {
  const QString name = profileText;
  GlobalLogger::Log("profileTextIF.text : " + name);
  if (!UtilityService::IsProfileNameFormatValid(name)) {
    errorMsgText = Texts()->GetGeneralLocalizedString("name_not_acceptable");
    submitEnabled = true;
    co_return;
  }
  if (!submitEnabled) co_return;
  submitEnabled = false;
  const QPointer self(this);
  const bool isFree = free;
  const int gems = price;
  const Succeeded succeeded = succeededAction;
  const auto profile = co_await Ask(Renaming(name, isFree));
  if (profile) {
    if (!isFree) Analytics()->GameAnalyticsResource(false, CurrencyType::Gem, gems, "Other", true);
    Profile()->ProcessAuthenticateResponse(*profile.record, true);
    if (isFree) Account()->SetProfileNameGiven(true);
    if (succeeded) succeeded(name);
    if (self) self->Close();
    co_return;
  }
  GlobalLogger::Log(HttpStatusName(profile.status));
  if (!self || !IsOpen()) co_return;
  if (profile.status == 0) {  // the server wasn't reached, and has refused nothing
    errorMsgText = Texts()->GetGeneralLocalizedString("internet_connection_error");
    submitEnabled = true;
    co_return;
  }
  errorMsgText = Texts()->GetGeneralLocalizedString(isFree ? "name_not_acceptable" : "not_enough_gem");
  OpenShopTab();
}
