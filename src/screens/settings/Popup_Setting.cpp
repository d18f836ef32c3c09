/*
 * Fills the settings popup and carries out its switches and buttons. Setup reads sound and version
 * for both places; LayOutForHome then adds what belongs to the home screen, while in a match those
 * flags keep their default of false and only the way out is added. The values shown are copies:
 * sound is switched in the audio manager and the language in the configuration and the texts.
 */
#include "screens/settings/Popup_Setting.h"

#include "frame/ClientCoordinator.h"
#include "frame/adverts/ConsentHandler.h"
#include "frame/popups/SupportAddress.h"
#include "match/Popup_LeaveMatch.h"
#include "model/AccountManager.h"
#include "model/ClientState.h"
#include "model/Edition.h"
#include "model/GameConfigurationManager.h"
#include "platform/Device.h"
#include "platform/EnumName.h"
#include "platform/GlobalLogger.h"
#include "platform/Links.h"
#include "screens/account/Popup_LinkAccount.h"
#include "screens/account/Popup_MopselTOS.h"
#include "screens/account/Popup_TOS.h"
#include "screens/home/HomeTabs.h"
#include "services/audio/AudioManager.h"
#include "services/texts/Localization.h"

// Also the place of that language in `languages`, so the order of the list and the stored numbers
// have to stay in step.
static constexpr int persian = 2;  // the home region's own language

void Popup_Setting::Setup(SettingType settingType, Panel_LudoGame* openedFrom) {
  match = openedFrom;
  inMatch = settingType == SettingType::InGamePanel;
  Appear();
  const AudioSetting setting = AudioManager::Instance().GetSetting();
  musicOn = setting.Music;
  sfxOn = setting.SFX;
  version = "Version: " + Configuration()->TechnicalVersion;
  showLeaveMatch = inMatch;
  if (!inMatch) LayOutForHome();
}

void Popup_Setting::LayOutForHome() {
  const auto configuration = Configuration();
  // Two separate questions: the configuration answers this one and decides on languages and terms,
  // while the edition decides on consent and account.
  const bool foreign = configuration->IsForeign();
  const bool regional = CurrentEdition() == Edition::Home;
  languages = foreign ? QStringList{"English", "العربية"} : QStringList{"English", "العربية", "فارسی"};
  language = configuration->SelectedLanguage();
  // In the home edition the choice is hidden while 2 is selected, and shown for 0 or 1. Elsewhere
  // it is always shown.
  showLanguage = !regional || language != persian;  // whoever chose another one elsewhere finds back
  showTerms = !foreign;
  showConsent = !regional;
  showAccount = regional;
}

void Popup_Setting::MusicButton() {
  musicOn = AudioManager::Instance().OnOffMusic();
}

void Popup_Setting::SFXButton() {
  // Played before the switch, while the old setting still holds.
  AudioManager::Instance().Play("BUTTON");
  sfxOn = AudioManager::Instance().OnOffSFX();
}

// In the home region the support gets a report on the device; elsewhere the player writes a mail.
void Popup_Setting::SupportButton() {
  AudioManager::Instance().Play("BUTTON");
  const auto configuration = Configuration();
  const auto user = Account()->userModel;
  // Ten line breaks follow the closing rule and leave room beneath the report.
  const QString line(61, u'-');
  const QStringList report{line,
                           "Device: " + Device::Model(),
                           "OperationSystem: " + Device::OperatingSystem(),
                           "Version: " + QString::number(configuration->ApkVersionCode),
                           "DeviceID: " + Device::PublicIdentifier(),
                           "Velmora_ID: " + user->username,
                           "Velmora_Num_ID: " + user->velmoraNumericId,
                           "Market: " + EnumName(configuration->market),
                           "Level: " + QString::number(user->level),
                           line + QString(10, u'\n')};
  // The report is put together in either case; SupportAddress gets the flag along with mail and
  // chat and makes one address of them.
  Links::Open(SupportAddress(configuration->SupportMail, ClientState::isVarezoduNabar,
                             configuration->gameConfig->supportChat, report.join(u'\n') + u'\n'));
}

void Popup_Setting::TOSButton() {
  AudioManager::Instance().Play("BUTTON");
  if (ClientState::isVarezoduNabar)
    Coordinator().OpenPopup<Popup_TOS>(true)->Setup(Popup_TOS::Optional);
  else
    Coordinator().OpenPopup<Popup_MopselTOS>(true)->Setup();
}

void Popup_Setting::ManageConsentButton() {
  AudioManager::Instance().Play("BUTTON");
  // The callback captures nothing, so it doesn't matter whether the popup is still there when it
  // runs.
  ConsentHandler::ResetAndShow([](const QString& error) {
    if (!error.isEmpty()) GlobalLogger::Log("[CMP Reset] " + error);
  });
}

// The home screen is built anew in the new language, under this popup.
void Popup_Setting::LanguageChange(int option) {
  // Keeps a call during a match from rebuilding the home screen.
  if (inMatch) return;
  language = option;
  // Configuration and texts both change before RebuildHome, so that the new screen is built with
  // the chosen language.
  Configuration()->SetSelectedLanguage(option);
  Localization::Instance().Select(option);
  RebuildHome();
}

// Offline nobody is signed in whose account could be linked. Another account may be the way back.
void Popup_Setting::OpenAccount(bool linkMode) {
  AudioManager::Instance().Play("BUTTON");
  if (linkMode && ClientState::Current() == LudoClientState::Offline)
    return Coordinator().ShowError(TarnwickErrorType::InternetConnectionFail, false);
  Coordinator().OpenPopup<Popup_LinkAccount>(false)->Setup(linkMode);
}

void Popup_Setting::LeaveMatchButton() {
  AudioManager::Instance().Play("BUTTON");
  // Once the match panel has been destroyed the pointer is null, and a press only makes its sound.
  if (match) match->OpenLeaveMatch();
}
