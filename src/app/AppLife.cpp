#include "app/AppLife.h"

#include <QCoreApplication>

#include "frame/ClientCoordinator.h"
#include "model/EventBroker.h"
#include "platform/KeyValueStore.h"

AppLife::AppLife(QWindow* window) {
  connect(window, &QWindow::visibilityChanged, this, &AppLife::OnVisibility);
  connect(qApp, &QCoreApplication::aboutToQuit, this, &AppLife::Pause);
}

void AppLife::OnVisibility(QWindow::Visibility visibility) {
  const bool hidden = visibility == QWindow::Hidden || visibility == QWindow::Minimized;
  if (hidden == paused) return;
  paused = hidden;
  if (paused) Pause();
  else Resume();
}

void AppLife::Pause() {
  ClientCoordinator::Instance().UpdateSelfStatus(FriendStatus::Offline);
  KeyValueStore::Instance().Save();
}

void AppLife::Resume() {
  ServiceLocator::Find<EventBroker>()->CallAppGainedFocus();
  ClientCoordinator::Instance().UpdateSelfStatus(FriendStatus::Menu);
}
