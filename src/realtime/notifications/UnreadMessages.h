#pragma once

#include <QCoro/QCoroTask>

#include "model/DirectChatChannels.h"

class NakamaManager;

// Tells the player, once after the start, which friends wrote in the meantime.
class UnreadMessages {
 public:
  explicit UnreadMessages(NakamaManager& nakama) : nakama(nakama) {}

  QCoro::Task<> NotifyNotReadDirectMessage();

 private:
  QCoro::Task<> Check(QString username, DirectChatChannelPersistentData chat);

  NakamaManager& nakama;
  bool IsNotifyNotReadDirectMessageRunned = false;
};
