/*
 * Offers phone or e-mail, either to link to the current account or to sign in to another one.
 * Setup fixes the mode, which decides the texts and which of the four member popups a button leads
 * to. Choose then prepares that popup and puts it in followUp.
 */
#include "screens/account/Popup_LinkAccount.h"

#include "frame/ClientCoordinator.h"
#include "model/AccountManager.h"
#include "model/GameConfigurationManager.h"
#include "services/audio/AudioManager.h"
#include "services/texts/UtilityService.h"

Popup_LinkAccount::Popup_LinkAccount() {
  for (Popup* popup : std::initializer_list<Popup*>{&linkPhoneNumberPopup, &linkEmailPopup,
                                                    &phoneNumberLoginPopup, &emailLoginPopup})
    popup->host = this;
}

void Popup_LinkAccount::Setup(bool newLinkMode) {
  Appear();
  linkMode = newLinkMode;
  const auto text = [texts = Texts()](const char* key) { return texts->GetGeneralLocalizedString(key); };
  titleText = text(linkMode ? "link_account" : "sign_in");
  quidText = text(linkMode ? "link_account_guid" : "sign_in_account_guid");
  linkPhoneText = text(linkMode ? "mobile_number_link" : "sign_in_mobile_number");
  linkEmailText = text(linkMode ? "link_email" : "sign_in_email");
  // A link that already exists disables its button; signing in leaves both enabled.
  phoneEnabled = !linkMode || !Account()->HasSubmitedPhoneNumber;
  emailEnabled = !linkMode || !Account()->HasSubmittedEmail;
}

// A template, because Setup isn't virtual: through a common base pointer the phone link's own
// Setup, with its reward preview, would be passed over.
template <class T>
void Popup_LinkAccount::Choose(bool isAvailable, T& popup) {
  AudioManager::Instance().Play("BUTTON");
  if (!isAvailable)
    return Coordinator().ShowNotice(Texts()->GetGeneralLocalizedString("service_unavailable"));
  popup.Setup();
  followUp = &popup;
}

void Popup_LinkAccount::PhoneButton() {
  const bool isAvailable = Configuration()->LinkAccountAvailability.LinkByPhoneNumberAvailable;
  linkMode ? Choose(isAvailable, linkPhoneNumberPopup) : Choose(isAvailable, phoneNumberLoginPopup);
}

void Popup_LinkAccount::EmailButton() {
  const bool isAvailable = Configuration()->LinkAccountAvailability.LinkByEmailAvailable;
  linkMode ? Choose(isAvailable, linkEmailPopup) : Choose(isAvailable, emailLoginPopup);
}
