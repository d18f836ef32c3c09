#include "screens/account/Reconnection.h"

#include "frame/ClientCoordinator.h"
#include "frame/popups/Popup_TarnwickError.h"
#include "model/ClientState.h"
#include "model/ConnectionLoss.h"
#include "model/EventBroker.h"
#include "screens/account/Panel_Authenticate.h"
#include "services/texts/UtilityService.h"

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
  // A game on this device is played to its end, and a code may be read in another app.
  if (const Screen* screen = Coordinator().ScreenWithoutRealtime()) {
    connect(screen, &QObject::destroyed, this, [this, loss] {
      const bool isEnding = !qApp;  // the game takes its screens along
      if (!isEnding && !Coordinator().PanelIsUp<Panel_Authenticate>()) OnLost(loss);
    });
    return;
  }
  Clock().Cancel(this);
  lostAt = Now();
  if (loss == ConnectionLoss::Cut && GoesOn()) return Coordinator().ReloadGame();
  LeaveToPlayer();
  TarnwickError error(TarnwickErrorType::NakamaConnectionFail);
  if (loss == ConnectionLoss::TakenOver)
    error.description = Texts()->GetLocalizedString("Screens", "plays_elsewhere");
  Coordinator().OpenPopup<Popup_TarnwickError>(true)->Setup(error);
}

bool Reconnection::GoesOn() const {
  return lostAt && Now() - *lostAt < patience && wait < patience;
}

std::optional<double> Reconnection::NextTry() {
  if (GoesOn()) return std::exchange(wait, std::max(shortestWait, 2 * wait));
  LeaveToPlayer();
  return std::nullopt;
}

void Reconnection::End() {
  lostAt.reset();
  Clock().Delay(
      this, steady, [this] { wait = 0; }, GameClock::Pace::Real);
}

void Reconnection::LeaveToPlayer() {
  lostAt.reset();
  wait = 0;
}
