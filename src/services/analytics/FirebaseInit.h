#pragma once

#include <QPointer>

#include "platform/IFirebase.h"

// Starts crash reports and push messages, once in a run and beside everything else.
class FirebaseInit : public QObject {
 public:
  static constexpr int TokenTimeoutMs = 12000;
  static inline bool isInitialized = false;  // until then, named analytics events are lost

  struct Options {
    bool IsDeveloperMode = false;  // a test build: crash reports, and nothing else
    bool AutoSubscribeToTopic = true;
    QString TopicName = "dates";
  };
  FirebaseInit(std::shared_ptr<IFirebase> firebase, Options options);

  QString pushToken;  // the last one that was delivered

 private:
  QCoro::Task<> Start();
  QCoro::Task<> InitMessagingFlowAsync();
  QCoro::Task<QString> WaitForPushTokenOrTimeout(int timeoutMs);
  QCoro::Task<> SubscribeTopicAsync();

  const std::shared_ptr<IFirebase> firebase;
  const Options options;
};
