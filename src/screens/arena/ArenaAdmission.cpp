#include "screens/arena/ArenaAdmission.h"

#include "backend/requests/Matches.h"
#include "frame/ClientCoordinator.h"
#include "frame/MaintenancePoll.h"
#include "model/EventBroker.h"
#include "model/GameConfigurationManager.h"
#include "services/texts/UtilityService.h"

using ArenaAdmission::Answer;

// The arenas are closed for a while, and all screens shall know.
static void BeginMaintenance(bool keepLastPopup) {
  Configuration()->MaintenanceMode = MaintenanceMode::MatchLimit;
  Coordinator().ShowError(TarnwickErrorType::ArenaReconstruction, keepLastPopup);
  MaintenancePoll::CheckGameState();
  Events()->CallMaintenanceModeStarted();
}

QCoro::Task<Answer> ArenaAdmission::Ask(int arenaId, QPointer<QObject> asker) {
  const QPointer<Popup> asking = Coordinator().LastPopup();
  const auto answer = co_await ::Ask(std::make_shared<CanJoinArenaRequest>(QString::number(arenaId)));
  if (answer) co_return Answer::Granted;
  if (!asker || Coordinator().IsInMatch()) co_return Answer::Refused;
  const bool keepsPopup = Coordinator().LastPopup() != asking;  // the player has opened it since
  if (answer.status == 402) {
    Coordinator().ShowNotice(Texts()->GetSmoothMessageLocalizedString("not_enough_coin"), keepsPopup);
    co_return Answer::TooFewCoins;
  }
  if (answer.status == 503)
    BeginMaintenance(keepsPopup);
  else
    Coordinator().ShowNotice(Texts()->GetErrorsLocalizedString("try_again"), keepsPopup);
  co_return Answer::Refused;
}
