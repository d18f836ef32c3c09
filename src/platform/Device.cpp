#include "platform/Device.h"

#include <QCryptographicHash>
#include <QSysInfo>
#include <QTimeZone>

#include "platform/DataFolder.h"

// A second game on one machine keeps its own data folder, and so is another device to the servers.
QString Device::UniqueIdentifier() {
  const QByteArray device = QSysInfo::machineUniqueId() + DataFolder::Path().toUtf8();
  return QString::fromLatin1(QCryptographicHash::hash(device, QCryptographicHash::Sha256).toHex().left(32));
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
