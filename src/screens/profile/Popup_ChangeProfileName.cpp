#include "screens/profile/Popup_ChangeProfileName.h"

#include "backend/requests/Profile.h"
#include "backend/session/OwnProfile.h"
#include "backend/session/Spending.h"
#include "frame/purchases/CoinsAndGems.h"
#include "platform/HttpStatus.h"
#include "screens/home/HomeTabs.h"
#include "screens/profile/Popup_SetFreeProfileName.h"
#include "services/analytics/BIManager.h"
#include "services/audio/AudioManager.h"
#include "services/texts/UtilityService.h"

static constexpr int longestName = 15;

static QCoro::Task<RequestAnswer<AuthenticateResponse>> Rename(QString name, bool isFree) {
  std::shared_ptr<ProfileRequest> request;
  if (isFree)
    request = std::make_shared<UpdateProfileNameRequest>(name);
  else
    request = std::make_shared<ChangeProfileNameRequest>(Account()->Id(), name);
  const auto profile = co_await Ask(request);
  if (profile) Profile()->ProcessAuthenticateResponse(*profile.record, true);
  co_return profile;
}

static QCoro::Task<Settled> ChangeName(QString name, bool isFree) {
  const auto rename = [name, isFree] { return Rename(name, isFree); };
  const Truth isNamed = InProfile([name] { return Account()->userModel->profileName == name; });
  co_return co_await Spend("the name " + name, rename, isNamed);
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
  // The old one would cost as much, also with the space that keyboards add.
  const bool isNew = text.trimmed() != Account()->userModel->profileName.trimmed();
  submitEnabled = isNew && text.size() <= longestName && UtilityService::IsProfileNameFormatValid(text);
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
  const Settled renamed = co_await ChangeName(name, isFree);
  if (renamed) {
    if (!isFree && !renamed.isShared)
      Analytics()->GameAnalyticsResource(false, CurrencyType::Gem, gems, "Other", true);
    if (isFree) Account()->SetProfileNameGiven(true);
    if (succeeded) succeeded(name);
    if (self) self->Close();
    co_return;
  }
  GlobalLogger::Log(HttpStatusName(renamed.status));
  if (self && IsOpen()) NotRenamed(renamed);
}

// A refused name isn't offered again: the button rests until another one is written.
void Popup_ChangeProfileName::NotRenamed(const Settled& end) {
  const auto texts = Texts();
  if (end.ending == Ending::Unknown || end.status == 429) {
    errorMsgText = WhyNotBought(end);
    submitEnabled = true;
  } else if (end.status == 409) {
    errorMsgText = texts->GetGeneralLocalizedString("name_not_acceptable");
  } else {
    errorMsgText = texts->GetGeneralLocalizedString(free ? "name_not_acceptable" : "not_enough_gem");
    OpenShopTab();
  }
}
