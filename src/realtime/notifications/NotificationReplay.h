#pragma once

#include <QCoro/QCoroTask>

#include "realtime/client/Records.h"

class NakamaManager;

// Meets the stored notifications again: those that came while the player was away, or couldn't be handled.
class NotificationReplay {
 public:
  explicit NotificationReplay(NakamaManager& nakama) : nakama(nakama) {}

  // Deletes what is done with. One that can't be read stays where it is. Fails when the server can't be
  // asked.
  QCoro::Task<> RevalidateNotifications();

 private:
  NakamaManager& nakama;
};
