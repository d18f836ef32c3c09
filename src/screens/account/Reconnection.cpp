#include "screens/account/Reconnection.h"

#include "frame/ClientCoordinator.h"
#include "match/Panel_OfflineLudoGame.h"
#include "model/ClientState.h"
#include "model/ConnectionLoss.h"
#include "model/EventBroker.h"

// All in seconds.
static constexpr double patience = 15;
static constexpr double shortestWait = 0.5;
static constexpr double steady = 30;  // a connection that has stood so long is a good one

static double Now() {
  return Clock().Now(GameClock::Pace::Real);
}

Reconnection::Reconnection() {
  Events()->ConnectionLost.Add(this, [this](ConnectionLoss loss) { OnLost(loss); });
}

void Reconnection::OnLost(ConnectionLoss loss) {
  if (ClientState::Current() == LudoClientState::Offline) return;
  // A game on this device needs no network: it is played to its end.
  if (auto* game = Coordinator().PanelAtDepth<Panel_OfflineLudoGame>(1)) {
    connect(game, &QObject::destroyed, this, [this, loss] { OnLost(loss); });
    return;
  }
  Clock().Cancel(this);
  if (loss == ConnectionLoss::TakenOver || wait > patience) return AskPlayer();
  lostAt = Now();
  Coordinator().ReloadGame();
}

std::optional<double> Reconnection::NextTry() {
  if (!lostAt) return std::nullopt;
  if (Now() - *lostAt > patience) {
    lostAt.reset();
    wait = 0;
    return std::nullopt;
  }
  return std::exchange(wait, std::max(shortestWait, 2 * wait));
}

void Reconnection::End() {
  lostAt.reset();
  Clock().Delay(
      this, steady, [this] { wait = 0; }, GameClock::Pace::Real);
}

void Reconnection::AskPlayer() {
  wait = 0;
  Coordinator().ShowError(TarnwickErrorType::NakamaConnectionFail);
}
