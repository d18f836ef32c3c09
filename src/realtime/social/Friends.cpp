#include "realtime/social/Friends.h"

#include "model/AccountManager.h"
#include "model/EventBroker.h"
#include "realtime/UserRecords.h"
#include "services/texts/UtilityService.h"

namespace {

constexpr qsizetype followedAtOnce = 50;

// The server's own accounts are no players.
Friends::List PlayersIn(const Friends::List& friends, FriendState state) {
  Friends::List players;
  for (const RealtimeFriend& entry : friends)
    if (entry.State == state && entry.User.Username.contains("Tarnwick")) players += entry;
  return players;
}

}  // namespace

Friends::Friends(NakamaConnection& connection, NotificationSender& notices)
    : connection(connection), notices(notices) {
  connection.OnNewSocket([this](NakamaSocket& socket, QObject* owner) {
    socket.ReceivedStatusPresence.Add(
        owner, [this](const PresenceEvent& event) { OnReceivedStatusPresence(event); });
    socket.Closed.Add(owner, [this] { OnSocketClosed(); });
  });
}

// What friends are doing

// A status that didn't arrive may be sent again.
QCoro::Task<> Friends::UpdateSelfStatus(QString status) {
  if (!connection.IsConnected() || status == sentStatus) co_return;
  const auto self = connection.shared_from_this();
  sentStatus = status;
  try {
    const JsonObject content{{"status", status}};
    co_await connection.Socket()->Ask("status_update", content);
  } catch (const RealtimeError&) {
    if (sentStatus == status) sentStatus.clear();
  }
}

QCoro::Task<> Friends::FollowAllFriends() {
  const auto self = connection.shared_from_this();
  const List friends = co_await GetFriendMutualList();
  for (qsizetype first = 0; first < friends.size(); first += followedAtOnce) {
    JsonArray ids;
    for (const RealtimeFriend& entry : friends.mid(first, followedAtOnce)) ids.Add(entry.User.Id);
    const JsonObject followed{{"user_ids", ids}};
    const JsonNode answer = co_await connection.Socket()->Ask("status_follow", followed);
    PresenceEvent present;
    ReadJson(answer["status"].Get("presences"), present.Joins);
    OnReceivedStatusPresence(present);
  }
}

// A new status arrives as a leave and a join of the same session.
void Friends::OnReceivedStatusPresence(const PresenceEvent& event) {
  QStringList changed;
  const auto change = [&](const UserPresence& user, std::optional<FriendStatus> status) {
    FriendData* known = mutualFriendsDictionary.Find(user.Username);
    if (!known) return;
    known->sessions.Remove(user.SessionId);
    if (status) known->sessions[user.SessionId] = *status;
    known->status = known->sessions.IsEmpty() ? FriendStatus::Offline : known->sessions.Values().last();
    if (!changed.contains(user.Username)) changed += user.Username;
  };
  for (const UserPresence& user : event.Leaves) change(user, {});
  for (const UserPresence& user : event.Joins) change(user, ExtractStatusFromString(user.Status));
  Events()->CallOnFriendDictionaryChanged(changed);
}

// Nothing is known of anyone until the friends are followed again.
void Friends::OnSocketClosed() {
  sentStatus.clear();
  for (auto& [name, known] : mutualFriendsDictionary) {
    known.status = FriendStatus::Offline;
    known.sessions.Clear();
  }
}

// The lists

QCoro::Task<Friends::List> Friends::GetFriendsList(std::optional<FriendState> state, int limit) {
  const auto self = connection.shared_from_this();
  const FriendList page =
      co_await connection.Client()->ListFriendsAsync(connection.Session(), state, limit, "");
  co_return page.Friends;
}

QCoro::Task<Friends::List> Friends::GetFriendMutualList() {
  const auto self = connection.shared_from_this();
  const List listed = co_await GetFriendsList(FriendState::Mutual, 200);
  const List friends = PlayersIn(listed, FriendState::Mutual);
  for (const RealtimeFriend& entry : friends) mutualFriendsDictionary[entry.User.Username].Friend = entry;
  areFriendsKnown = true;
  co_return friends;
}

QCoro::Task<Friends::List> Friends::GetFriendRequestList() {
  const List listed = co_await GetFriendsList(FriendState::InvitationReceived, 200);
  co_return PlayersIn(listed, FriendState::InvitationReceived);
}

QCoro::Task<Friends::List> Friends::GetBlockedList() {
  return GetFriendsList(FriendState::Blocked, 100);
}

QString Friends::NameOfFriend(const QString& userId) const {
  for (const auto& [username, known] : mutualFriendsDictionary)
    if (known.Friend.User.Id == userId) return username;
  return {};
}

bool Friends::IsSomebodyElse(const QString& userId, const QString& friendsUsername) const {
  const FriendData* known = mutualFriendsDictionary.Find(friendsUsername);
  return known && known->Friend.User.Id != userId && connection.IsFromAnother(userId);
}

// Making and ending friendships

QCoro::Task<bool> Friends::SendFriendRequest(QString userId) {
  if (mutualFriendsDictionary.Size() >= maxFriends) {
    Events()->CallMessageToPlayer(Texts()->GetGeneralLocalizedString("friend_list_full"));
    co_return false;
  }
  const auto self = connection.shared_from_this();
  const QStringList ids{userId}, names;
  co_await connection.Client()->AddFriendsAsync(connection.Session(), ids, names);
  co_return true;
}

QCoro::Task<> Friends::RemoveFriendRequestByUserID(QString userId) {
  if (userId.isEmpty()) co_return;
  const auto self = connection.shared_from_this();
  const QStringList ids{userId}, names;
  co_await connection.Client()->DeleteFriendsAsync(connection.Session(), ids, names);
}

QCoro::Task<> Friends::RemoveFriendByUsername(QString username) {
  const auto self = connection.shared_from_this();
  const QString userId = mutualFriendsDictionary.Get(username).Friend.User.Id;
  if (!userId.isEmpty()) {
    co_await RemoveFriendRequestByUserID(userId);
    co_await notices.NotifyFriendRemoval(username);
  }
  ForgetFriend(username);
}

void Friends::ForgetFriend(const QString& username) {
  if (mutualFriendsDictionary.Remove(username))
    Events()->CallOnFriendDictionaryChanged(QStringList{username});
  Events()->CallDeleteDirectChat(username);
  Account()->RemoveDirectChatChannelPersistentData(username);
}
