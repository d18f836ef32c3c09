#include "platform/DesktopNotifications.h"

#include <QDBusConnection>
#include <QDBusMessage>
#include <QImage>
#include <QRandomGenerator>

#include "platform/DataFolder.h"
#include "platform/GameClock.h"
#include "platform/Guarded.h"
#include "platform/Settings.h"

DesktopNotifications::DesktopNotifications() {
  const QString stored = KeyValueStore::Instance().Get(Settings::ScheduledNotifications);
  if (!stored.isEmpty())
    Guarded("stored notifications", [&] { scheduled = FromJsonText<decltype(scheduled)>(stored); });
  const qint64 now = Clock().UtcNow().toSecsSinceEpoch();
  for (const int id : scheduled.Keys())
    if (scheduled.At(id).fireTime > now)
      Await(id);
    else
      scheduled.Remove(id);  // it would ask the player to do what he is just doing
}

int DesktopNotifications::Send(const LocalNotification& notification) {
  // Ids outlive a start, so that none may come twice.
  const int id = QRandomGenerator::global()->bounded(1, std::numeric_limits<int>::max());
  scheduled[id] = notification;
  Store();
  Await(id);
  return id;
}

void DesktopNotifications::Cancel(int id) {
  scheduled.Remove(id);
  Store();
}

void DesktopNotifications::Await(int id) {
  const GameClock& clock = Clock();
  const qint64 wait = clock.UtcNow().msecsTo(QDateTime::fromSecsSinceEpoch(scheduled.At(id).fireTime));
  Clock().Delay(
      this, double(wait) / 1000, [this, id] { Show(id); }, GameClock::Pace::Real);
}

static QString IconFile(const QString& name) {
  QString path = DataFolder::Path() + '/' + name + ".png";
  QImage(":/assets/pictures/sprites/" + name + ".svg").save(path);
  return path;
}

void DesktopNotifications::Show(int id) {
  if (!IsScheduled(id)) return;
  const LocalNotification notification = scheduled.At(id);
  scheduled.Remove(id);
  Store();
  shown += notification;
  if (!qEnvironmentVariableIsEmpty("DBUS_SESSION_BUS_ADDRESS")) {
    const QString service = "org.freedesktop.Notifications", path = "/org/freedesktop/Notifications";
    QDBusMessage call = QDBusMessage::createMethodCall(service, path, service, "Notify");
    call << "Ludo" << 0u << IconFile(notification.largeIcon) << notification.title << notification.text
         << QStringList() << QVariantMap() << -1;
    QDBusConnection::sessionBus().send(call);
  }
  Received.Raise(id, notification);
}

void DesktopNotifications::Store() const {
  KeyValueStore::Instance().Set(Settings::ScheduledNotifications, ToJsonText(scheduled));
}
