#include "localserver/realtime/Friends.h"

namespace server {

Friends::Friends(RealtimeHub& hub, Users& users, Notifications& notifications)
    : users(users), notifications(notifications) {
  hub.Route("GET", "friend",
            [this](const RealtimeHub::Request& request) { return List(request.userId, request.query); });
  hub.Route("POST", "friend", Each(&Friends::Add));
  hub.Route("DELETE", "friend", Each(&Friends::Remove));
  hub.Route("POST", "friend/block", Each(&Friends::Block));
}

RealtimeHub::Handler Friends::Each(Change change) {
  return [this, change](const RealtimeHub::Request& request) {
    const QStringList others = users.Ids(request.query);
    if (others.isEmpty()) throw Refused(Refusal::InvalidArgument, "No valid ID or username was provided.");
    if (others.contains(request.userId))
      throw Refused(Refusal::InvalidArgument, "Cannot add self as friend.");
    for (const QString& other : others) (this->*change)(request.userId, other);
    return JsonObject();
  };
}

void Friends::Add(const QString& userId, const QString& otherId) {
  const auto own = StateOf(userId, otherId);
  const QString username = users.At(userId).Username;
  const JsonObject content{{"username", username}};
  if (own == FriendState::InvitationReceived) {
    Unite(userId, otherId);
    notifications.Send(otherId, -3, username + " accepted your friend request", content, userId);
  } else if (!own && !StateOf(otherId, userId)) {  // who is blocked isn't told so
    Set(userId, otherId, FriendState::InvitationSent);
    Set(otherId, userId, FriendState::InvitationReceived);
    notifications.Send(otherId, -2, username + " wants to add you as a friend", content, userId);
  }
}

void Friends::Unite(const QString& userId, const QString& otherId) {
  Set(userId, otherId, FriendState::Mutual);
  Set(otherId, userId, FriendState::Mutual);
}

void Friends::Remove(const QString& userId, const QString& otherId) {
  Set(userId, otherId, {});
  if (StateOf(otherId, userId) != FriendState::Blocked) Set(otherId, userId, {});
}

void Friends::Block(const QString& userId, const QString& otherId) {
  Remove(userId, otherId);
  Set(userId, otherId, FriendState::Blocked);
}

std::optional<FriendState> Friends::StateOf(const QString& userId, const QString& otherId) const {
  const auto own = friends.find(userId);
  const Friendship* found = own == friends.end() ? nullptr : own->second.Find(otherId);
  return found ? std::optional(found->state) : std::nullopt;
}

void Friends::Set(const QString& userId, const QString& otherId, std::optional<FriendState> state) {
  auto& own = friends[userId];
  if (state)
    own[otherId] = {*state, Now()};
  else
    own.Remove(otherId);
  const auto all = own.Values();
  users.At(userId).EdgeCount = int(std::count_if(all.begin(), all.end(), [](const Friendship& friendship) {
    return friendship.state == FriendState::Mutual;
  }));
}

JsonNode Friends::List(const QString& userId, const QUrlQuery& query) const {
  const QString wanted = query.queryItemValue("state");
  QList<RealtimeFriend> all;
  if (const auto own = friends.find(userId); own != friends.end())
    for (const auto& [id, friendship] : own->second)
      if (wanted.isEmpty() || wanted.toInt() == int(friendship.state)) {
        all.append({users.At(id), friendship.state, friendship.updateTime});
        all.last().User.EdgeCount = 0;  // isn't told here
      }
  std::stable_sort(all.begin(), all.end(),
                   [](const RealtimeFriend& a, const RealtimeFriend& b) { return a.State < b.State; });
  FriendList page;
  page.Friends = PageOf(all, query, page.Cursor, 1000);
  return ToWire(page, {"state"});
}

}  // namespace server
