#include "realtime/social/ChatChannels.h"

#include "model/AccountManager.h"
#include "model/EventBroker.h"
#include "platform/DateText.h"
#include "realtime/ServerRpcs.h"

LastMessage::LastMessage(const ChannelMessageList& newestPage) {
  const ChannelMessage last = newestPage.Messages.value(0);
  Content = last.Content;
  MessageId = last.MessageId;
  Username = last.Username;
  CreateTime = last.CreateTime;
  PreviousId = newestPage.Messages.value(1).MessageId;
}

LastMessage::LastMessage(const DirectChatChannelPersistentData& seen)
    : Content(seen.lastSeenMessage),
      MessageId(seen.lastSeenMessageId),
      Username(seen.senderUsername),
      CreateTime(seen.lastSeenTime) {}

// Another one may be older: the seen one was taken back. Of two that were written within one second, it is
// the newer one if the seen one still stands before it.
bool LastMessage::IsNewerThan(const LastMessage& seen) const {
  if (MessageId.isEmpty() || MessageId == seen.MessageId) return false;
  const QDateTime written = DateFromText(CreateTime), seenWritten = DateFromText(seen.CreateTime);
  if (!written.isValid() || !seenWritten.isValid()) return true;
  return written == seenWritten ? PreviousId == seen.MessageId : written > seenWritten;
}

bool LastMessage::IsUnread(const LastMessage& seen) const {
  return IsNewerThan(seen) && Username != Account()->userModel->RealtimeName();
}

ChatChannels::ChatChannels(NakamaConnection& connection) : connection(connection) {
  connection.OnNewSocket([](NakamaSocket& socket, QObject* owner) {
    socket.ReceivedChannelMessage.Add(owner, [](const ChannelMessage& message) {
      GlobalLogger::Log("nakama manager OnReceivedChatMessage");
      Events()->CallReceivedChatMessage(message);
    });
  });
}

QCoro::Task<RealtimeChannel> ChatChannels::JoinChat(QString target, ChannelType type) {
  const auto self = connection.shared_from_this();
  const JsonObject chat{{"target", target}, {"type", int(type)}, {"persistence", true}, {"hidden", false}};
  const JsonNode answer = co_await connection.Socket()->Ask("channel_join", chat);
  co_return FromJson<RealtimeChannel>(answer["channel"]);
}

QCoro::Task<ChannelMessage> ChatChannels::Write(QString action, JsonObject message, ChatContent content) {
  const auto self = connection.shared_from_this();
  message["content"] = content.ToText();
  const JsonNode answer = co_await connection.Socket()->Ask(action, message);
  co_return FromJson<ChannelMessage>(answer["channel_message_ack"]);
}

QCoro::Task<> ChatChannels::DeleteChatChannelMessage(QString channelId, QString messageId) {
  const auto self = connection.shared_from_this();
  const JsonObject message{{"channel_id", channelId}, {"message_id", messageId}};
  co_await connection.Socket()->Ask("channel_message_remove", message);
}

QCoro::Task<std::optional<ChannelMessageList>> ChatChannels::ListChatChannelMessages(QString channelId,
                                                                                     int limitCount,
                                                                                     bool forward,
                                                                                     QString cursor) {
  const auto self = connection.shared_from_this();
  try {
    co_return co_await connection.Client()->ListChannelMessagesAsync(connection.Session(), channelId,
                                                                     limitCount, forward, cursor);
  } catch (const std::exception&) {
  }
  co_return std::nullopt;
}

QCoro::Task<std::optional<LastMessage>> ChatChannels::FetchLastMessage(QString channelId) {
  const auto newest = co_await ListChatChannelMessages(channelId, 2, false);
  if (!newest) co_return std::nullopt;
  co_return LastMessage(*newest);
}

QCoro::Task<std::optional<QList<PinedMessageStruct>>> ChatChannels::FetchPinedMessages() {
  const auto answer = co_await Call(connection, GetPinMessagesRpc);
  if (answer) co_return answer.Message->MessagesList;
  LogRefusal("Get pin messages", answer.Code);
  co_return std::nullopt;
}

QCoro::Task<> ChatChannels::SendJoinRequest(QString groupChannelId, ChatContent content) {
  const JsonObject payload{{"channel_id", groupChannelId}, {"content", content.ToJson()}};
  GlobalLogger::Log("SendGroupJoinRequest: " + groupChannelId);
  const auto answer = co_await Call(connection, SendGroupJoinRequestRpc, payload);
  LogRefusal("Send join request", answer.Code);
  if (!answer) throw RealtimeError(answer.Code, "the clan wasn't asked");
}
