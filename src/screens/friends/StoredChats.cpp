#include "screens/friends/StoredChats.h"

#include "frame/ClientCoordinator.h"
#include "frame/KeepAsking.h"
#include "model/AccountManager.h"
#include "model/EventBroker.h"
#include "realtime/social/DirectChats.h"
#include "screens/chat/ChatTypes.h"
#include "screens/home/HomeTabs.h"
#include "services/texts/Localization.h"

QCoro::Task<> StoredChats::Fetch() {
  const QPointer self(this);
  if (!listener) FollowEvents();
  LookUp();
  const bool isComplete = co_await AskForMissing();
  if (!self || isComplete) co_return;
  KeepAsking("chats with friends", loads.Begin(), [this] { return AskForMissing(); });
}

// On this device. Whoever was asked about stays known.
void StoredChats::LookUp() {
  ServiceLocator::Find<DirectChats>()->ForgetFormerFriends();
  const auto known = std::exchange(chats, {});
  for (const auto& [username, stored] : Account()->GetDirectChatChannelPersistentData()) {
    const StoredChat* chat = known.Find(stored.channelId);
    const LastMessage seen(stored);
    chats[stored.channelId] = {username, seen, chat ? chat->last : seen};
  }
}

QCoro::Task<bool> StoredChats::AskForMissing() {
  std::vector<QCoro::Task<bool>> answers;
  for (const QString& channelId : chats.Keys())
    if (!asked.contains(channelId)) answers.push_back(AskFor(channelId));
  bool isComplete = true;
  for (auto& answer : answers) isComplete &= co_await answer;
  co_return isComplete;
}

QCoro::Task<bool> StoredChats::AskFor(QString channelId) {
  const QPointer self(this);
  asked += channelId;
  const int question = ++questions[channelId];
  const auto last = co_await ServiceLocator::Find<ChatChannels>()->FetchLastMessage(channelId);
  if (!self || question != questions[channelId]) co_return true;
  if (!last) asked.remove(channelId);
  StoredChat* chat = chats.Find(channelId);
  if (!last || !chat) co_return last.has_value();
  chat->last = *last;
  Changed.Raise(StoredChat(*chat));
  co_return true;
}

// While another screen lies over home, nothing is asked yet.
void StoredChats::FollowEvents() {
  listener = std::make_unique<QObject>();
  Events()->ReceivedChatMessage.Add(listener.get(), [this](const ChannelMessage& message) {
    if (!message.GroupId.isEmpty()) return;
    asked.remove(message.ChannelId);
    if (IsAtHome()) Launch("chats with friends", Fetch());
  });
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
