#include "screens/friends/StoredChats.h"

#include "model/AccountManager.h"
#include "screens/clan/chat/ChatTypes.h"

bool StoredChat::IsUnread() const {
  return HasMessage() && last.Username != Account()->userModel->RealtimeName() &&
         last.MessageId != lastSeenMessageId;
}

QCoro::Task<QList<StoredChat>> FetchStoredChats(QString channelId) {
  const auto channels = ServiceLocator::Find<ChatChannels>();
  QList<StoredChat> chats;
  std::vector<QCoro::Task<LastMessage>> asked;
  for (const auto& [username, chat] : Account()->GetDirectChatChannelPersistentData()) {
    if (!channelId.isEmpty() && chat.channelId != channelId) continue;
    chats.append({username, chat.lastSeenMessageId, {}});
    asked.push_back(channels->FetchLastMessage(chat.channelId));
  }
  for (size_t i = 0; i < asked.size(); ++i) chats[qsizetype(i)].last = co_await asked[i];
  const auto all = std::move(chats);  // what is returned must be const
  co_return all;
}

static QString Beginning(const QString& words) {
  QString beginning = words.left(10);
  if (!beginning.isEmpty() && beginning.back().isHighSurrogate()) beginning.chop(1);  // half a character
  return beginning + "...";
}

QString GetMessageFromJson(const QString& content, bool isShort) {
  QString text;
  Guarded("the preview of a message", [&] {
    const ChatContent message = ChatContent::Read(content);
    if (message.Holds<QString>()) text = isShort ? Beginning(message.As<QString>()) : message.As<QString>();
    if (message.Holds<StickerChatDataType>() && AreStickersShown())
      text = Localization::Instance().Find("Screens", "sticker");
  });
  return text;
}
