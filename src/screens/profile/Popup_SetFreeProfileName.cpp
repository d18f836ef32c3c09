#include "screens/profile/Popup_SetFreeProfileName.h"

#include "backend/requests/Profile.h"
#include "backend/session/OwnProfile.h"
#include "frame/ClientCoordinator.h"
#include "model/AccountManager.h"
#include "services/audio/AudioManager.h"
#include "services/texts/UtilityService.h"

static constexpr int longestFreeName = 16;

bool Popup_SetFreeProfileName::HasGuestName() {
  return Account()->userModel->profileName.contains("GUEST-");
}

void Popup_SetFreeProfileName::Setup(bool hasCloseButton) {
  if (!HasGuestName()) return TakeAway();
  closeButton = hasCloseButton;
  Appear();
}

// Only the player's own leaving counts: what a reload took away comes again.
void Popup_SetFreeProfileName::OnEscapeButton() {
  Account()->SetHasSeenEnterName(true);
  AloudPopup::OnEscapeButton();
}

void Popup_SetFreeProfileName::Close() {
  if (!IsOpen()) return;
  Account()->SetHasSeenEnterName(true);
  Texts()->OnboardingActionHappened(OnboardingState::PassedInputProfileNameShown);
  AloudPopup::Close();
}

void Popup_SetFreeProfileName::SetProfileName() {
  AudioManager::Instance().Play("BUTTON");
  const QString name = profileNameInput;
  if (!UtilityService::IsProfileNameFormatValid(name))
    profileNameInputErrorText = Texts()->GetGeneralLocalizedString("name_not_acceptable");
  else if (name.size() > longestFreeName)
    profileNameInputErrorText = Texts()->GetGeneralLocalizedString("name_too_long");
  else if (submitNameButton)
    Launch("the first name", Send(name));
}

// Once it is sent it counts, whether this popup is still open or not.
QCoro::Task<> Popup_SetFreeProfileName::Send(QString name) {
  const QPointer self(this);
  submitNameButton = false;
  const auto answer = co_await Ask(std::make_shared<UpdateProfileNameRequest>(name));
  if (answer) {
    Profile()->ProcessAuthenticateResponse(*answer.record, true);
    Account()->SetProfileNameGiven(true);
    Texts()->OnboardingActionHappened(OnboardingState::PassedInputProfileNameShown);
  } else {
    GlobalLogger::Log(QStringLiteral("The name was refused: %1").arg(answer.status));
  }
  if (!self) co_return;
  submitNameButton = true;
  profileNameInputErrorText = "";
  if (answer) co_return Close();
  profileNameInputErrorText = Texts()->GetGeneralLocalizedString(
      answer.status == 0 ? "internet_connection_error" : "The entered name is not acceptable. Try again");
}
