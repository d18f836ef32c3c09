#include "screens/friends/chat/Panel_DirectChat.h"

#include "frame/ClientCoordinator.h"
#include "model/AccountManager.h"
#include "model/EventBroker.h"
#include "realtime/social/DirectChats.h"
#include "realtime/social/Friends.h"
#include "screens/friends/FriendsPage.h"
#include "services/analytics/BIManager.h"

static constexpr int pageSize = 100;

// Opening and closing

void Panel_DirectChat::Open(const QString& nakamaUsername) {
  Launch("a direct chat", Coordinator().OpenPanel<Panel_DirectChat>(false)->Join(nakamaUsername));
}

QCoro::Task<> Panel_DirectChat::Join(QString nakamaUsername) {
  const Load load = loads.Begin();
  std::optional<RealtimeChannel> channel;
  try {
    channel = co_await ServiceLocator::Find<DirectChats>()->JoinDirectChatByUsername(nakamaUsername);
  } catch (const std::exception& error) {
    GlobalLogger::LogException("joining a direct chat", error);
  }
  if (load) Setup(channel, nakamaUsername);
}

void Panel_DirectChat::Setup(const std::optional<RealtimeChannel>& channel, const QString& nakamaUsername) {
  Analytics()->GameAnalyticsDesign("DirectMessage", "Panel_DirectChat_Open");
  const FriendData* known = ServiceLocator::Find<Friends>()->mutualFriendsDictionary.Find(nakamaUsername);
  if (!channel || !known) return Close();
  dircetChannel = *channel;
  nakamauserName = nakamaUsername;
  const auto directChats = ServiceLocator::Find<DirectChats>();
  directChats->openDirectChat = nakamaUsername;
  directChats->mutedNotificationNakamaUsernameList.removeAll(nakamaUsername);
  chatPlayerPresenter.Setup(UserRecords::ExtractSmallDataFromUser(known->Friend.User), known->status);
  chatViewManager.channelId = channel->Id;
  line.Setup(
      StickerPacksManagerType::Panel_DirectChat, [this](const QString& text) { return Send(text); },
      [this](const StickerChatDataType& sticker) { return Send(sticker); });
  FollowEvents();
  Launch("the messages of a direct chat", FetchMessages());
}

void Panel_DirectChat::Close() {
  FriendsPage::OpenInPlaceOf(this);
}

void Panel_DirectChat::OnReleased() {
  if (!nakamauserName.isEmpty() && ServiceLocator::Exists<DirectChats>())
    ServiceLocator::Find<DirectChats>()->openDirectChat.clear();
}

void Panel_DirectChat::FollowEvents() {
  const auto events = Events();
  events->OnFriendDictionaryChanged.Add(this, [this](const QList<QString>& effectFriends) {
    const auto& friends = ServiceLocator::Find<Friends>()->mutualFriendsDictionary;
    const FriendData* known = friends.Find(nakamauserName);
    if (known && effectFriends.contains(nakamauserName))
      chatPlayerPresenter.UpdateFriendStatus(known->status);
  });
  events->ReceivedChatMessage.Add(this,
                                  [this](const ChannelMessage& message) { OnReceivedChatMessage(message); });
  events->DeleteDirectChat.Add(this, [this](const QString& username) {
    GlobalLogger::Log("Panel Direct Chat OnDeleteDirectChat nakamausername : " + username);
    Close();
  });
}

// Messages

void Panel_DirectChat::FetchPreviousMessage() {
  if (!loading && !nextCursor.isEmpty()) Launch("older messages", FetchMessages());
}

// The newest page, then older ones. What comes live waits for the first.
QCoro::Task<> Panel_DirectChat::FetchMessages() {
  const Load load = loads.Begin();
  const auto page = co_await ServiceLocator::Find<ChatChannels>()->ListChatChannelMessages(
      dircetChannel.Id, pageSize, false, nextCursor);
  if (!load) co_return;
  if (page) {
    GlobalLogger::Log(QStringLiteral("FetchMessages result : %1 messages").arg(page->Messages.size()));
    nextCursor = page->NextCursor;
    if (!chatViewManager.AddPage(page->Messages)) messageCounter = 0;
    if (!isLoaded && !page->Messages.isEmpty()) MarkSeen(LastMessage(page->Messages.first()));
  }
  isLoaded = true;
  for (const ChannelMessage& message : std::exchange(waiting, {})) OnReceivedChatMessage(message);
}

// The player's own words come back this way, too; those to other friends belong to other chats.
void Panel_DirectChat::OnReceivedChatMessage(const ChannelMessage& message) {
  if (!message.GroupId.isEmpty()) return;
  if (!isLoaded) return waiting.append(message);
  messageCounter = 1;
  const bool isOwn = message.Username == Account()->userModel->RealtimeName();
  if (message.ChannelId != dircetChannel.Id || (!isOwn && message.Username != nakamauserName)) return;
  chatViewManager.ReceivedMessage(message);
  if (message.Code == 2)
    Launch("what remains of a direct chat", SeeNewest());
  else
    MarkSeen(LastMessage(message));
}

// Else the chat would count as unread once a message was taken back.
QCoro::Task<> Panel_DirectChat::SeeNewest() {
  const QPointer self(this);
  const LastMessage newest =
      co_await ServiceLocator::Find<ChatChannels>()->FetchLastMessage(dircetChannel.Id);
  if (self && !newest.Content.isNull()) MarkSeen(newest);
}

void Panel_DirectChat::MarkSeen(const LastMessage& message) {
  GlobalLogger::Log("DirectChatChannelPersistentData : " + nakamauserName + ' ' + message.MessageId);
  Account()->UpdateDirectChatChannelPersistentData(nakamauserName, message.Username, message.Content,
                                                   message.MessageId);
  ServiceLocator::Find<DirectChats>()->mutedNotificationNakamaUsernameList.removeAll(nakamauserName);
}

template <class Content>
QCoro::Task<> Panel_DirectChat::Send(Content content) {
  if (messageCounter == 0) Analytics()->GameAnalyticsDesign("DirectMessage", "FirstMessageSent");
  co_await ServiceLocator::Find<ChatChannels>()->SendChatMessage(dircetChannel.Id, content);
}

// The player's own; the friend's stay.
QCoro::Task<> Panel_DirectChat::RemoveAllMessages() {
  const auto server = ServiceLocator::Find<ChatChannels>();
  const QString channelId = dircetChannel.Id, self = Account()->userModel->RealtimeName();
  QString cursor;
  do {
    const auto page = co_await server->ListChatChannelMessages(channelId, pageSize, true, cursor);
    if (!page) co_return;
    GlobalLogger::Log(QStringLiteral("RemoveAllMessages msg count %1").arg(page->Messages.size()));
    for (const ChannelMessage& message : page->Messages)
      if (message.Username == self) co_await server->DeleteChatChannelMessage(channelId, message.MessageId);
    cursor = page->NextCursor;
  } while (!cursor.isEmpty());
}
