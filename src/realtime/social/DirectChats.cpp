#include "realtime/social/DirectChats.h"

#include "model/AccountManager.h"
#include "model/EventBroker.h"

DirectChats::DirectChats(NakamaConnection& connection, UserRecords& users, Friends& friends,
                         ChatChannels& channels)
    : connection(connection), users(users), friends(friends), channels(channels) {
  connection.OnNewSocket([this](NakamaSocket& socket, QObject* owner) {
    socket.ReceivedChannelMessage.Add(owner, [this](const ChannelMessage& message) {
      if (message.GroupId.isEmpty()) OnReceivedDirectMessage(message);
    });
  });
}

// New friends

QCoro::Task<bool> DirectChats::Befriend(QString userId) {
  const auto self = connection.shared_from_this();
  const bool isSent = co_await friends.SendFriendRequest(userId);
  if (isSent) Launch("a new friend", MeetNewFriend(userId));
  co_return isSent;
}

// Whoever was only asked isn't among the friends yet.
QCoro::Task<> DirectChats::MeetNewFriend(QString userId) {
  const auto self = connection.shared_from_this();
  const Friends::List now = co_await friends.GetFriendMutualList();
  const auto met = std::ranges::find(now, userId, [](const RealtimeFriend& entry) { return entry.User.Id; });
  if (met == now.end()) co_return;
  const QString name = met->User.Username;
  co_await Launch("who is a friend", friends.FollowAllFriends());
  Events()->CallOnFriendDictionaryChanged(QStringList{name});  // also of one who is away
  co_await JoinDirectChatByUsername(name);
}

// Joining

QCoro::Task<RealtimeChannel> DirectChats::Join(QString userId) {
  const auto self = connection.shared_from_this();
  const RealtimeChannel channel = co_await channels.JoinChat(userId, ChannelType::DirectMessage);
  chatChannel = channel;
  GlobalLogger::Log([&] {
    return QStringLiteral("JoinDirectChat : target userId %1, chatChannel %2")
        .arg(userId, ToJsonText(channel));
  });
  co_return channel;
}

QCoro::Task<std::optional<RealtimeChannel>> DirectChats::JoinDirectChatByUsername(QString nakamaUsername) {
  const FriendData* known = friends.mutualFriendsDictionary.Find(nakamaUsername);
  if (!known) co_return std::nullopt;
  const QString userId = known->Friend.User.Id;
  if (userId.isEmpty()) {
    GlobalLogger::LogError("JoinDirectChatByUsername user id of nakama user name did not found");
    co_return std::nullopt;
  }
  const RealtimeChannel channel = co_await Join(userId);
  Account()->AddDirectChatChannelPersistentData(
      nakamaUsername, {ChannelType::DirectMessage, channel.Id, channel.UserIdOne, channel.UserIdTwo});
  co_return channel;
}

QCoro::Task<> DirectChats::HearFirstWords(QString nakamaUsername) {
  const auto self = connection.shared_from_this();
  const std::optional<RealtimeChannel> channel = co_await JoinDirectChatByUsername(nakamaUsername);
  if (!channel || nakamaUsername == openDirectChat) co_return;
  const auto newest = co_await channels.ListChatChannelMessages(channel->Id, 2, false);
  if (!newest || newest->Messages.isEmpty()) co_return;
  const LastMessage seen(Account()->GetDirectChatChannelPersistentData().Get(nakamaUsername));
  if (!LastMessage(*newest).IsNewerThan(seen)) co_return;
  const ChannelMessage words = newest->Messages.first();
  Events()->CallReceivedChatMessage(words);
  OnReceivedDirectMessage(words);
}

QCoro::Task<> DirectChats::JoinDirectChatAllMutualFriend() {
  const auto self = connection.shared_from_this();
  const auto everybody = friends.mutualFriendsDictionary;  // it may change meanwhile
  for (const auto& [name, friendData] : everybody) {
    if (friendData.status == FriendStatus::Offline) continue;
    GlobalLogger::Log("JoinDirectChatAllMutualFriend 2 : " + name);
    co_await JoinDirectChatByUsername(name);
    GlobalLogger::Log("JoinDirectChatAllMutualFriend 22 : " + name);
  }
  ForgetFormerFriends();
}

// Who isn't known to be a friend may still be one, as long as the list didn't come.
void DirectChats::ForgetFormerFriends() {
  if (!friends.areFriendsKnown) return;
  const QStringList stored = Account()->GetDirectChatChannelPersistentData().Keys();
  for (const QString& name : stored) {
    if (friends.mutualFriendsDictionary.Contains(name)) continue;
    GlobalLogger::Log("JoinDirectChatAllMutualFriend REMOVE local direct chat datat : " + name);
    Account()->RemoveDirectChatChannelPersistentData(name);
  }
}

// Notices

void DirectChats::OnReceivedDirectMessage(const ChannelMessage& message) {
  GlobalLogger::Log("nakama manager OnReceivedChatMessage about to notif");
  const QString sender = message.Username;
  if (message.Code != 0 || sender == connection.Session().Username) return;
  const FriendData* known = friends.mutualFriendsDictionary.Find(sender);
  if (known && sender != openDirectChat)
    Announce(sender, UserRecords::ExtractSmallDataFromUser(known->Friend.User));
}

void DirectChats::Announce(const QString& nakamaUsername, const UserSmallData& card) {
  if (mutedNotificationNakamaUsernameList.contains(nakamaUsername)) return;
  mutedNotificationNakamaUsernameList += nakamaUsername;
  Events()->CallUnreadMessage(card);
}

QCoro::Task<> DirectChats::NotifyNotReadDirectMessage() {
  if (std::exchange(IsNotifyNotReadDirectMessageRunned, true)) co_return;
  const auto self = connection.shared_from_this();
  const auto chats = Account()->GetDirectChatChannelPersistentData();
  GlobalLogger::Log(QStringLiteral("NotifyNotReadDirectMessage: %1 chats").arg(chats.Size()));
  for (const auto& [name, chat] : chats) co_await Launch("unread message", NotifyIfNotRead(name, chat));
}

QCoro::Task<> DirectChats::NotifyIfNotRead(QString nakamaUsername, DirectChatChannelPersistentData chat) {
  const auto last = co_await channels.FetchLastMessage(chat.channelId);
  GlobalLogger::Log("NotifyNotReadDirectMessage 2");
  if (!last || !last->IsUnread(LastMessage(chat))) co_return;
  GlobalLogger::Log("NotifyNotReadDirectMessage 3");
  if (const FriendData* known = friends.mutualFriendsDictionary.Find(nakamaUsername))
    Announce(nakamaUsername, UserRecords::ExtractSmallDataFromUser(known->Friend.User));
  else
    Announce(nakamaUsername, co_await users.GetUserSmallDataByUsername(nakamaUsername));
}
