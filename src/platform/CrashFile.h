#pragma once

#include <QStringList>

#include "platform/IFirebase.h"

// Where no such service is: crashes and exceptions are written to "crashes.log" in the data folder, and no
// push message ever comes.
class CrashFile : public IFirebase {
 public:
  QCoro::Task<QString> CheckAndFixDependencies() override { co_return QString(); }
  void SetAnalyticsCollection(bool on) override { collectsAnalytics = on; }
  void SetCrashReports(bool on) override;
  void SetUserId(const QString& id) override;
  void ReportException(const QString& what) override;
  QCoro::Task<Outcome> RequestPermission() override { co_return Outcome{}; }
  QCoro::Task<Outcome> Subscribe(QString topic) override;

  bool collectsAnalytics = true;
  QStringList topics;
};
