#include "frame/MaintenancePoll.h"

#include <QCoreApplication>

#include "backend/requests/Configuration.h"
#include "frame/ClientCoordinator.h"
#include "frame/popups/Popup_Message.h"
#include "model/EventBroker.h"
#include "model/GameConfigurationManager.h"
#include "platform/GameClock.h"
#include "services/texts/UtilityService.h"

namespace {

constexpr double firstLook = 5;
constexpr double nextLook = 30;  // after each answer

void SendGameConfigurationRequest();

// However often it begins, one look at a time is ahead.
void LookAfter(double seconds) {
  static GameClock::Id next = 0;
  Clock().Cancel(next);
  next = Clock().Delay(qApp, seconds, SendGameConfigurationRequest);
}

void TellThatArenasAreOpen() {
  const auto utility = Texts();
  Events()->CallMaintenanceModeCompleted();
  Coordinator().OpenPopup<Popup_Message>(true)->Setup(
      utility->GetMaintenanceLocalizedString("reconstruction_complete_title"),
      utility->GetMaintenanceLocalizedString("reconstruction_complete"), [] {}, false);
}

void SendGameConfigurationRequest() {
  const auto configuration = Configuration();
  if (configuration->MaintenanceMode == MaintenanceMode::Off) return;
  GlobalLogger::DevLog("CHECK GAME STATE", Qt::white);
  Send<GetGameConfigurationRequest>(
      std::make_shared<GetGameConfigurationRequest>(configuration->market == Market::PGB),
      [](GameConfigurationResponse&) {
        if (Configuration()->MaintenanceMode == MaintenanceMode::Off)
          TellThatArenasAreOpen();
        else
          LookAfter(nextLook);
      },
      [](int) { Coordinator().ShowError(TarnwickErrorType::GameConfigurationRequestFail); });
}

}  // namespace

void MaintenancePoll::CheckGameState() {
  LookAfter(firstLook);
}
