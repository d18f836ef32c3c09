#include "platform/AnalyticsFile.h"

#include "platform/DataFolder.h"
#include "platform/GameClock.h"
#include "platform/GlobalLogger.h"
#include "platform/JsonRecord.h"

AnalyticsFile::AnalyticsFile() : file(DataFolder::Path() + "/analytics.log") {
  if (!file.open(QIODevice::WriteOnly)) GlobalLogger::LogError("Can't write " + file.fileName());
}

QString AnalyticsFile::RemoteConfigs() const {
  return ToJsonText(remoteConfigs);
}

void AnalyticsFile::Send(AnalyticsEvent kind, const QString& name, const Values& values) {
  sent += EnumName(kind) + ' ' + name + (values.IsEmpty() ? QString() : ' ' + ToJsonText(values));
  if (!file.isOpen()) return;
  file.write((Clock().UtcNow().toString(Qt::ISODate) + ' ' + sent.last() + '\n').toUtf8());
  file.flush();
}
