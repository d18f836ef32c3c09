#include "frame/popups/Popup_AuthorizationAlert.h"

#include <QCoreApplication>

#include "frame/ClientCoordinator.h"
#include "model/AccountManager.h"
#include "model/GameConfigurationManager.h"
#include "platform/GameClock.h"
#include "services/analytics/BIManager.h"
#include "services/audio/AudioManager.h"
#include "services/texts/Localization.h"
#include "services/texts/UtilityService.h"

static QString OwnName() {
  const auto user = ServiceLocator::Find<AccountManager>()->userModel;
  return user ? UtilityService::GetCensorizedString(user->profileName) : QString();
}

void Popup_AuthorizationAlert::Setup(const std::optional<Ban>& ban) {
  Appear();
  const auto utility = ServiceLocator::Find<UtilityService>();
  kind = !ban ? Warning : ban->over ? BanFinished : Banned;
  messageTitle = utility->GetGeneralLocalizedString("dear user") + OwnName();
  buttonText = Localization::Instance().Find("Screens", kind == Banned ? "close_game" : "ok");
  if (kind == BanFinished) buttonText = utility->GetGeneralLocalizedString("enter_the_game") + OwnName();
  static const char* const events[] = {"WarningShown", "BanShown", "BanShown_OnFinished"};
  ServiceLocator::Find<BIManager>()->GameAnalyticsDesign("Authorization", events[kind]);
  if (kind != Banned) return;
  GlobalLogger::Log([&] { return "Unban Date: " + ban->end.toLocalTime().toString(Qt::ISODate); });
  GlobalLogger::Log(
      [] { return "Now Date: " + GameClock::Instance().UtcNow().toLocalTime().toString(Qt::ISODate); });
  CountDown(ban->end);
}

void Popup_AuthorizationAlert::CountDown(const QDateTime& end) {
  const qint64 left = ServiceLocator::Find<GameConfigurationManager>()->GetCurrentServerTimeUtc().secsTo(end);
  if (left < 0)
    return GameClock::Instance().NextFrame(
        this, [] { ClientCoordinator::Instance().ResetServicesAndReloadGame(); });
  timerText = LudoExtension::Countdown(left, 4);
  GameClock::Instance().Delay(
      this, 1, [this, end] { CountDown(end); }, GameClock::Pace::Real);
}

void Popup_AuthorizationAlert::Button() {
  AudioManager::Instance().Play("BUTTON");
  if (kind == Banned)
    QCoreApplication::quit();
  else if (kind == BanFinished)
    ClientCoordinator::Instance().ResetServicesAndReloadGame();
  else
    Close();
}
