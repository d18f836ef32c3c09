/*
 * Shows an error and lets its fields decide what the buttons do. A closeable error closes on the
 * first button and then runs its action, if any. One that isn't closeable hands both buttons to
 * its action or, without one, offers going online or playing offline.
 */
#include "frame/popups/Popup_TarnwickError.h"

#include "frame/ClientCoordinator.h"
#include "frame/popups/SupportAddress.h"
#include "model/ClientState.h"
#include "model/GameConfigurationManager.h"
#include "platform/Links.h"
#include "services/assets/AssetLoader.h"
#include "services/audio/AudioManager.h"
#include "services/texts/UtilityService.h"

void Popup_TarnwickError::Setup(const TarnwickError& newError) {
  error = newError;
  GlobalLogger::Log("TarnwickErrorSetup " + error.description);
  Appear();
  const auto utility = Texts();
  // Only a null title gets the general heading; one that is empty but not null is shown as it is.
  titleText = error.title.isNull() ? utility->GetErrorsLocalizedString("error") : error.title;
  messageText = error.description;
  codeText = utility->GetErrorsLocalizedString("code") + " " + QString::number(error.code);
  icon = ServiceLocator::Find<AssetLoader>()->GetSprite(error.icon);
  btnOneText = error.btnOneText;
  btnTwoText = error.closeable ? QString() : error.btnTwoText;
  hasSupport = error.HasSupport();
}

// With an action of its own the error stays open: whoever raised it decides.
void Popup_TarnwickError::ButtonOne() {
  // Copied, so that the action can still be called after Close, whatever becomes of the popup and
  // its error.
  const auto onComplete = error.onComplete;
  if (error.closeable)
    Close();
  else if (!onComplete)
    return OnTryOnlineButton();
  // Reached after closing, or with the popup still open when the error has an action.
  if (onComplete) onComplete();
}

void Popup_TarnwickError::ButtonTwo() {
  if (error.onComplete)
    error.onComplete();
  else
    OnOfflineButton();
}

void Popup_TarnwickError::OnTryOnlineButton() {
  AudioManager::Instance().Play("BUTTON");
  Close();
  Coordinator().TryOnline();
}

void Popup_TarnwickError::OnOfflineButton() {
  AudioManager::Instance().Play("BUTTON");
  Close();
  Coordinator().PlayOffline();
}

void Popup_TarnwickError::SupportButton() {
  AudioManager::Instance().Play("BUTTON");
  // Read at the press, not in Setup, so the support address follows the configuration of that
  // moment.
  const auto configuration = Configuration();
  Links::Open(SupportAddress(configuration->SupportMail, ClientState::isVarezoduNabar,
                             configuration->gameConfig->supportChat));
}
