#pragma once

#include "model/DirectChatChannels.h"
#include "realtime/NakamaConnection.h"
#include "realtime/social/ChatContent.h"
#include "realtime/social/ChatRecords.h"

// Of a chat, at the server or as the player has seen it. All null where nobody has written.
struct LastMessage {
  QString Content;
  QString MessageId;
  QString Username;    // of the sender, on the realtime server
  QString CreateTime;  // to the second
  QString PreviousId;  // of the message before it, where the server told

  LastMessage() = default;
  explicit LastMessage(const ChannelMessageList& newestPage);  // of two or more
  explicit LastMessage(const DirectChatChannelPersistentData& seen);

  bool IsNewerThan(const LastMessage& seen) const;
  bool IsUnread(const LastMessage& seen) const;  // in a chat of two; the player's own words never are
};

// The messages of any chat, a clan's or two friends'. Who writes, edits, removes or joins learns of the
// server's errors; who reads gets none where the server doesn't tell.
class ChatChannels {
 public:
  explicit ChatChannels(NakamaConnection& connection);

  // `target` is a clan or another player. It lasts as long as the socket.
  QCoro::Task<RealtimeChannel> JoinChat(QString target, ChannelType type);

  // Both answer the server's acknowledgement: the message without its content.
  template <class T>
  QCoro::Task<ChannelMessage> SendChatMessage(QString channelId, const T& data) {
    return Write("channel_message_send", {{"channel_id", channelId}}, ChatContent::Of(data));
  }
  template <class T>
  QCoro::Task<ChannelMessage> UpdateChatmessage(QString channelId, QString messageId, const T& data) {
    return Write("channel_message_update", {{"channel_id", channelId}, {"message_id", messageId}},
                 ChatContent::Of(data));
  }
  QCoro::Task<> DeleteChatChannelMessage(QString channelId, QString messageId);
  QCoro::Task<> DeleteChatChannelMessage(const RealtimeChannel& channel, QString messageId) {
    return DeleteChatChannelMessage(channel.Id, messageId);
  }

  QCoro::Task<std::optional<ChannelMessageList>> ListChatChannelMessages(QString channelId, int limitCount,
                                                                         bool forward, QString cursor = {});
  QCoro::Task<std::optional<LastMessage>> FetchLastMessage(QString channelId);

  QCoro::Task<std::optional<QList<PinedMessageStruct>>> FetchPinedMessages();  // of the player's clan
  // The server posts it into the chat of a closed clan.
  template <class T>
  QCoro::Task<> SendGroupJoinRequest(QString groupChannelId, const T& requestData) {
    return SendJoinRequest(groupChannelId, ChatContent::Of(requestData));
  }

 private:
  QCoro::Task<ChannelMessage> Write(QString action, JsonObject message, ChatContent content);
  QCoro::Task<> SendJoinRequest(QString groupChannelId, ChatContent content);

  NakamaConnection& connection;
};
