#pragma once

#include "model/ChannelType.h"
#include "platform/JsonRecord.h"

// A direct chat as this device remembers it, with the last message that was seen.
struct DirectChatChannelPersistentData {
  ChannelType channelType = ChannelType::DirectMessage;
  QString channelId;
  QString userIdOne;
  QString userIdTwo;
  QString lastSeenMessage = {};  // null until there is one
  QString lastSeenMessageId = {};
  QString senderUsername = {};
  QString lastSeenTime = {};  // when it was written; earlier versions didn't remember

  void SetLastMessage(const QString& sender, const QString& message, const QString& messageId,
                      const QString& time) {
    senderUsername = sender;
    lastSeenMessage = message;
    lastSeenMessageId = messageId;
    lastSeenTime = time;
  }
  QString ToString() const { return ToJsonText(*this); }

  JSON_FIELDS(DirectChatChannelPersistentData, channelType, channelId, userIdOne, userIdTwo, lastSeenMessage,
              lastSeenMessageId, senderUsername, lastSeenTime)
};

// The direct chats of this device, by the partner's realtime user name.
class DirectChatChannels {
 public:
  using Table = OrderedMap<QString, DirectChatChannelPersistentData>;

  const Table& GetDirectChatChannelPersistentData();  // as stored
  // What was last seen of a chat that is known stays.
  void AddDirectChatChannelPersistentData(const QString& nakamaUsername,
                                          const DirectChatChannelPersistentData& channel);
  void UpdateDirectChatChannelPersistentData(const QString& nakamaUsername, const QString& senderUsername,
                                             const QString& message, const QString& messageId,
                                             const QString& time = {});
  void RemoveDirectChatChannelPersistentData(const QString& nakamaUsername);
  void ForgetDirectChats();

 private:
  void Save() const;

  Table channels;
};
