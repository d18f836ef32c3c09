#pragma once

#include <QString>
#include <QSysInfo>

// The device that the game runs on.
namespace Device {

// The same at every start, another on every device and for every data folder.
QString UniqueIdentifier(const QByteArray& machineId = QSysInfo::machineUniqueId());
QString PublicIdentifier();  // the same for reports: it opens no account
QString Model();
QString OperatingSystem();
QStringList TimeZoneNames();  // id, standard name, display name
double SecondsAsleep();       // since it was switched on
void KeepScreenOn(bool on);   // while the game is looked at, however long nobody touches it
void GiveBackMemory();        // that screens drew with which have gone

}  // namespace Device
