#include "app/AppLife.h"

#include <QGuiApplication>

#include "frame/ClientCoordinator.h"
#include "model/EventBroker.h"
#include "platform/Device.h"
#include "platform/KeyValueStore.h"

AppLife::AppLife(QWindow* window) : window(window) {
  connect(window, &QWindow::visibilityChanged, this, &AppLife::Look);
  connect(qGuiApp, &QGuiApplication::applicationStateChanged, this, [this](Qt::ApplicationState now) {
    state = now;
    Look();
  });
  connect(qApp, &QCoreApplication::aboutToQuit, this, [this] { SetPaused(true); });
  Device::KeepScreenOn(true);
}

void AppLife::Look() {
  const QWindow::Visibility visibility = window->visibility();
  SetPaused(visibility == QWindow::Hidden || visibility == QWindow::Minimized ||
            state == Qt::ApplicationSuspended || state == Qt::ApplicationHidden);
}

void AppLife::SetPaused(bool now) {
  if (std::exchange(paused, now) == now) return;
  Device::KeepScreenOn(!paused);
  Panel* seen = Coordinator().PanelAtDepth<Panel>(1);
  if (paused) {
    if (seen) seen->OnPause();
    Coordinator().UpdateSelfStatus(FriendStatus::Offline);
    KeyValueStore::Instance().Finish();
  } else {
    if (seen) seen->OnResume();
    Events()->CallAppGainedFocus();
    Coordinator().RestoreSelfStatus();
  }
}
