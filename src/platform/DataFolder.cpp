#include "platform/DataFolder.h"

#include <QDir>
#include <QStandardPaths>

static QString& Chosen() {
  static QString path = qEnvironmentVariable("LUDO_DATA");
  return path;
}

QString DataFolder::Path() {
  if (Chosen().isEmpty()) Chosen() = QStandardPaths::writableLocation(QStandardPaths::AppDataLocation);
  QDir().mkpath(Chosen());
  return Chosen();
}

void DataFolder::Use(const QString& path) {
  Chosen() = path;
}
