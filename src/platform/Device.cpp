#include "platform/Device.h"

#include <QCryptographicHash>
#include <QDBusConnection>
#include <QDBusMessage>
#include <QDBusPendingReply>
#include <QGuiApplication>
#include <QQuickWindow>
#include <QTimeZone>
#include <QUuid>
#include <ctime>

#ifdef __GLIBC__
#include <malloc.h>
#endif

#include "platform/DataFolder.h"
#include "platform/GameClock.h"
#include "platform/SecretMask.h"
#include "platform/Settings.h"

// Phones tell no id: there one is made once, and kept.
static QByteArray OwnId() {
  KeyValueStore& store = KeyValueStore::Instance();
  if (!store.Has(Settings::DeviceId)) {
    store.Set(Settings::DeviceId, QUuid::createUuid().toString());
    store.Save();
  }
  return store.Get(Settings::DeviceId).toUtf8();
}

// A second game on one machine keeps its own data folder, and so is another device to the servers. They know
// a guest by this id alone, so it goes into no log.
QString Device::UniqueIdentifier(const QByteArray& machineId) {
  const QByteArray device = (machineId.isEmpty() ? OwnId() : machineId) + DataFolder::Path().toUtf8();
  const QByteArray hash = QCryptographicHash::hash(device, QCryptographicHash::Sha256).toHex().left(32);
  SecretMask::Hide(QString::fromLatin1(hash));
  return QString::fromLatin1(hash);
}

QString Device::PublicIdentifier() {
  const QByteArray device = UniqueIdentifier().toUtf8();
  return QString::fromLatin1(QCryptographicHash::hash(device, QCryptographicHash::Sha256).toHex());
}

QString Device::Model() {
  return QSysInfo::machineHostName();
}

QString Device::OperatingSystem() {
  return QSysInfo::prettyProductName();
}

QStringList Device::TimeZoneNames() {
  const QTimeZone zone = QTimeZone::systemTimeZone();
  return {QString::fromLatin1(zone.id()), zone.displayName(QTimeZone::StandardTime),
          zone.displayName(QTimeZone::StandardTime, QTimeZone::OffsetName)};
}

// One of the two clocks stands still meanwhile.
double Device::SecondsAsleep() {
  const auto seconds = [](clockid_t clock) {
    timespec time{};
    clock_gettime(clock, &time);
    return double(time.tv_sec) + double(time.tv_nsec) / 1e9;
  };
  return seconds(CLOCK_BOOTTIME) - seconds(CLOCK_MONOTONIC);
}

void Device::KeepScreenOn(bool on) {
  static QDBusPendingReply<uint> inhibition;
  if (qEnvironmentVariableIsEmpty("DBUS_SESSION_BUS_ADDRESS")) return;
  const QString service = "org.freedesktop.ScreenSaver", path = "/org/freedesktop/ScreenSaver";
  QDBusMessage call = QDBusMessage::createMethodCall(service, path, service, on ? "Inhibit" : "UnInhibit");
  if (on) {
    call << "Ludo"
         << "A game is being played";
    inhibition = QDBusConnection::sessionBus().asyncCall(call);
  } else if (inhibition.isFinished() && !inhibition.isError()) {
    QDBusConnection::sessionBus().send(call << inhibition.value());
  }
}

void Device::GiveBackMemory() {
  for (QWindow* window : QGuiApplication::topLevelWindows())
    if (auto* scene = qobject_cast<QQuickWindow*>(window)) scene->releaseResources();
#ifdef __GLIBC__  // which keeps what was freed unless told
  Clock().Delay(qApp, 2, [] { malloc_trim(0); });
#endif
}
