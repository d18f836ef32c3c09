#pragma once

#include <QCoro/QCoroTask>

// Small texts that last. Earlier versions joined the folder's path and the name without a separator, so these
// files lie beside the data folder; players' devices hold them there.
namespace LocalFiles {

bool WriteData(const QString& data, const QString& fileName);
QString ReadTextData(const QString& fileName);  // null when there is none

// Writes into the data folder, beside the main thread.
QCoro::Task<bool> WriteDataAsync(QString data, QString fileName);

}  // namespace LocalFiles
