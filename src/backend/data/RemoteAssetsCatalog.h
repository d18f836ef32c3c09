#pragma once

#include <QCoro/QCoroTask>
#include <QString>

// The catalogue of pictures, sounds and records that the server side publishes after the app was built. A
// copy is kept, and replaced when the configuration names another date.
namespace RemoteAssetsCatalog {

bool IsUpdated(const QString& date);
QCoro::Task<> Download(QString date);
void Load();  // makes the kept copy's assets known

}  // namespace RemoteAssetsCatalog
