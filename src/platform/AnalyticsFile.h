#pragma once

#include <QFile>
#include <QStringList>

#include "platform/IAnalytics.h"

// Where no such service is: each event becomes a line of "analytics.log" in the data folder, which starts
// anew with each run.
class AnalyticsFile : public IAnalytics {
 public:
  AnalyticsFile();

  void Send(AnalyticsEvent kind, const QString& name, const Values& values = {}) override;
  QString RemoteConfigsValue(const QString& key) const override { return remoteConfigs.Get(key); }
  QString RemoteConfigs() const override;

  Values remoteConfigs;
  QStringList sent;  // the lines, without their time

 private:
  QFile file;
};
