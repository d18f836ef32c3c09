#pragma once

#include <QString>

// The device that the game runs on.
namespace Device {

QString UniqueIdentifier();  // the same at every start, another on every device and for every data folder
QString Model();
QString OperatingSystem();
QStringList TimeZoneNames();  // id, standard name, display name
double SecondsAsleep();       // since it was switched on
void KeepScreenOn(bool on);   // while the game is looked at, however long nobody touches it

}  // namespace Device
