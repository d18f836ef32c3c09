#include "platform/DataFolder.h"

#include <QDir>
#include <QStandardPaths>

static QString& Chosen() {
  static QString path = qEnvironmentVariable("LUDO_DATA");
  return path;
}

QString DataFolder::Path() {
  // Some files lie beside the folder, so it is not the outermost of the game's own.
  if (Chosen().isEmpty())
    Chosen() = QStandardPaths::writableLocation(QStandardPaths::AppDataLocation) + "/files";
  QDir().mkpath(Chosen());
  QFile::setPermissions(Chosen(), QFile::ReadOwner | QFile::WriteOwner | QFile::ExeOwner);
  return Chosen();
}

void DataFolder::Use(const QString& path) {
  Chosen() = path;
}
