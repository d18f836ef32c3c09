#include "app/AppLife.h"

#include <QCoreApplication>

#include "frame/ClientCoordinator.h"
#include "match/Panel_OnlineLudoGame.h"
#include "model/EventBroker.h"
#include "platform/Device.h"
#include "platform/KeyValueStore.h"
#include "screens/matchmaking/Panel_MatchMaking.h"

AppLife::AppLife(QWindow* window) {
  connect(window, &QWindow::visibilityChanged, this, &AppLife::OnVisibility);
  connect(qApp, &QCoreApplication::aboutToQuit, this, &AppLife::Pause);
  Device::KeepScreenOn(true);
}

void AppLife::OnVisibility(QWindow::Visibility visibility) {
  const bool hidden = visibility == QWindow::Hidden || visibility == QWindow::Minimized;
  if (hidden == paused) return;
  paused = hidden;
  Device::KeepScreenOn(!paused);
  if (paused)
    Pause();
  else
    Resume();
}

static Panel_OnlineLudoGame* OnlineMatch() {
  return Coordinator().PanelAtDepth<Panel_OnlineLudoGame>(1);
}

void AppLife::Pause() {
  if (auto* match = OnlineMatch()) match->Pause();
  if (auto* search = Coordinator().PanelAtDepth<Panel_MatchMaking>(1)) search->Pause();
  Coordinator().UpdateSelfStatus(FriendStatus::Offline);
  KeyValueStore::Instance().Save();
}

void AppLife::Resume() {
  if (auto* match = OnlineMatch()) match->Resume();
  Events()->CallAppGainedFocus();
  Coordinator().RestoreSelfStatus();
}
