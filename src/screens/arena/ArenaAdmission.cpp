#include "screens/arena/ArenaAdmission.h"

#include "backend/requests/Matches.h"
#include "frame/ClientCoordinator.h"
#include "frame/MaintenancePoll.h"
#include "model/EventBroker.h"
#include "model/GameConfigurationManager.h"
#include "services/texts/UtilityService.h"

using ArenaAdmission::Answer;

static void TellWhy(const QString& text) {
  Coordinator().ShowNotice(text, false);
}

// The arenas are closed for a while, and all screens shall know.
static void BeginMaintenance() {
  Configuration()->MaintenanceMode = MaintenanceMode::MatchLimit;
  Coordinator().ShowError(TarnwickErrorType::ArenaReconstruction, false);
  MaintenancePoll::CheckGameState();
  Events()->CallMaintenanceModeStarted();
}

QCoro::Task<Answer> ArenaAdmission::Ask(int arenaId, QPointer<QObject> asker) {
  const auto answer = co_await ::Ask(std::make_shared<CanJoinArenaRequest>(QString::number(arenaId)));
  if (answer) co_return Answer::Granted;
  if (!asker) co_return Answer::Refused;
  if (answer.status == 402) {
    TellWhy(Texts()->GetSmoothMessageLocalizedString("not_enough_coin"));
    co_return Answer::TooFewCoins;
  }
  if (answer.status == 503)
    BeginMaintenance();
  else
    TellWhy(Texts()->GetErrorsLocalizedString("try_again"));
  co_return Answer::Refused;
}
