#pragma once

#include <QCoro/QCoroTask>

#include "realtime/client/Records.h"

class NakamaManager;

// The notifications that arrive while the game runs. Each is deleted from the server once it was handled,
// but for those that the notifications popup lists; one that fails stays there and is replayed.
class LiveNotifications {
 public:
  explicit LiveNotifications(NakamaManager& nakama);

  void OnReceivedNotification(const RealtimeNotification& notification);

 private:
  QCoro::Task<> Handle(RealtimeNotification notification);

  NakamaManager& nakama;
};
