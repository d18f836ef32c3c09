/*
 * Shows a warning, a running ban or a finished one. Setup settles the kind first, because texts,
 * the analytics event and later the button's action follow from it. Only a running ban starts the
 * countdown, which reloads the game at its end.
 */
#include "frame/popups/Popup_AuthorizationAlert.h"

#include <QCoreApplication>

#include "frame/ClientCoordinator.h"
#include "model/AccountManager.h"
#include "model/GameConfigurationManager.h"
#include "platform/GameClock.h"
#include "services/analytics/BIManager.h"
#include "services/audio/AudioManager.h"
#include "services/texts/UtilityService.h"

static QString OwnName() {
  return UtilityService::GetCensorizedString(Account()->userModel->profileName);
}

void Popup_AuthorizationAlert::Setup(const std::optional<Ban>& ban) {
  Appear();
  const auto utility = Texts();
  kind = !ban ? Warning : ban->over ? BanFinished : Banned;
  messageTitle = utility->GetGeneralLocalizedString("dear user") + OwnName();
  buttonText = utility->GetLocalizedString("Screens", kind == Banned ? "close_game" : "ok");
  if (kind == BanFinished) buttonText = utility->GetGeneralLocalizedString("enter_the_game") + OwnName();
  // Indexed by kind, so the order must match the enum: Warning 0, Banned 1, BanFinished 2.
  static const char* const events[] = {"WarningShown", "BanShown", "BanShown_OnFinished"};
  Analytics()->GameAnalyticsDesign("Authorization", events[kind]);
  // Past this point ban has a value, as Banned is never chosen without one.
  if (kind != Banned) return;
  GlobalLogger::Log([&] { return "Unban Date: " + ban->end.toLocalTime().toString(Qt::ISODate); });
  GlobalLogger::Log([] { return "Now Date: " + Clock().UtcNow().toLocalTime().toString(Qt::ISODate); });
  // Who has just been refused doesn't ask again at once.
  const QDateTime soonest = Configuration()->GetCurrentServerTimeUtc().addSecs(qint64(Countdown::rest));
  // The later time wins: if the ban ends in a moment or has just ended, the reload still waits for
  // Countdown::rest seconds of server time.
  countdown.Until(std::max(ban->end, soonest), [] { Coordinator().ResetServicesAndReloadGame(); });
}

void Popup_AuthorizationAlert::Button() {
  AudioManager::Instance().Play("BUTTON");
  if (kind == Banned)
    QCoreApplication::quit();
  else if (kind == BanFinished)
    Coordinator().ResetServicesAndReloadGame();
  else
    Close();
}
