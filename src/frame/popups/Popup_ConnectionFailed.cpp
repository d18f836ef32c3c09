/*
 * Reports a failed connection in three variants that share Show. A stored retry action marks the
 * popup as a party's and changes what both buttons do.
 */
#include "frame/popups/Popup_ConnectionFailed.h"

#include "frame/ClientCoordinator.h"
#include "services/audio/AudioManager.h"
#include "services/texts/UtilityService.h"

void Popup_ConnectionFailed::Setup() {
  Show("no_internet_access", {});
}

void Popup_ConnectionFailed::SetupHandleNakama(const QString& message) {
  Show("error", message);
}

void Popup_ConnectionFailed::SetupHandleParty(const QString& message, std::function<void()> action) {
  Show("error", message);
  retry = std::move(action);
  // Must follow Show, which sets the label for offline play.
  offlineButtonText = Texts()->GetGeneralLocalizedString("cancle");
}

void Popup_ConnectionFailed::Show(const char* title, const QString& message) {
  GlobalLogger::Log("CONNECTION FAILED");
  const auto texts = Texts();
  titleText = texts->GetGeneralLocalizedString(title);
  messageText = message;
  offlineButtonText = texts->GetErrorsLocalizedString("play_offline");
  Appear();
}

void Popup_ConnectionFailed::ConnectButton() {
  AudioManager::Instance().Play("BUTTON");
  // Taken out before Close, so the action no longer depends on the popup and can't run twice.
  const auto action = std::exchange(retry, {});
  Close();
  if (action)
    action();
  else
    Coordinator().TryOnline();
}

void Popup_ConnectionFailed::OfflineButton() {
  AudioManager::Instance().Play("BUTTON");
  const bool ofParty = bool(retry);
  Close();
  // For a party this button only cancels; otherwise it starts offline play.
  if (!ofParty) Coordinator().PlayOffline();
}
