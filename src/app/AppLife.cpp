#include "app/AppLife.h"

#include <QCoreApplication>

#include "frame/ClientCoordinator.h"
#include "model/EventBroker.h"
#include "platform/Device.h"
#include "platform/KeyValueStore.h"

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

void AppLife::Pause() {
  if (Panel* seen = Coordinator().PanelAtDepth<Panel>(1)) seen->OnPause();
  Coordinator().UpdateSelfStatus(FriendStatus::Offline);
  KeyValueStore::Instance().Save();
}

void AppLife::Resume() {
  if (Panel* seen = Coordinator().PanelAtDepth<Panel>(1)) seen->OnResume();
  Events()->CallAppGainedFocus();
  Coordinator().RestoreSelfStatus();
}
