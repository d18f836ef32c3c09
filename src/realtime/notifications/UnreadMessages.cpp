#include "realtime/notifications/UnreadMessages.h"

#include "model/AccountManager.h"
#include "realtime/CardToast.h"
#include "realtime/NakamaManager.h"

QCoro::Task<> UnreadMessages::NotifyNotReadDirectMessage() {
  if (std::exchange(IsNotifyNotReadDirectMessageRunned, true)) co_return;
  const auto self = nakama.shared_from_this();
  const DirectChatChannels::Table chats =
      ServiceLocator::Find<AccountManager>()->GetDirectChatChannelPersistentData();
  GlobalLogger::Log([&] { return "NotifyNotReadDirectMessage 0 : " + ToJsonText(chats); });
  GlobalLogger::Log("NotifyNotReadDirectMessage 1");
  for (const auto& [username, chat] : chats) co_await Launch("an unread chat", Check(username, chat));
}

QCoro::Task<> UnreadMessages::Check(QString username, DirectChatChannelPersistentData chat) {
  const LastMessage last = co_await nakama.FetchLastMessage(chat.channelId);
  GlobalLogger::Log("NotifyNotReadDirectMessage 2");
  const QString own = "Tarnwick_" + ServiceLocator::Find<AccountManager>()->userModel->id;
  if (last.Content.isNull() || last.Content == chat.lastSeenMessage ||
      last.MessageId == chat.lastSeenMessageId || last.Username == own)
    co_return;
  GlobalLogger::Log("NotifyNotReadDirectMessage 3");
  const UserSmallData card = co_await nakama.GetUserSmallDataByUsername(username);
  ShowUnreadToast(card);
}
