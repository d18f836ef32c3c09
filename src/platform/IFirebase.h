#pragma once

#include <QCoro/QCoroTask>

#include "platform/Event.h"

// The outside service that takes crash reports and delivers push messages.
class IFirebase {
 public:
  // How a call ended. One that could not even start throws.
  struct Outcome {
    bool canceled = false;
    QString error;  // null: none
  };

  virtual ~IFirebase() = default;
  virtual QCoro::Task<QString>
  CheckAndFixDependencies() = 0;  // what stands in the way, null when nothing does
  virtual void SetAnalyticsCollection(bool on) = 0;
  virtual void SetCrashReports(bool on) = 0;
  virtual void SetUserId(const QString& id) = 0;  // of whom later reports tell
  virtual void ReportException(const QString& what) = 0;
  virtual QCoro::Task<Outcome> RequestPermission() = 0;
  virtual QCoro::Task<Outcome> Subscribe(QString topic) = 0;

  Event<const QString&> TokenReceived;
  Event<> MessageReceived;
};
