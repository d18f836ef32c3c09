/*
 * Keeps the players' accounts and followers in memory, signs players in, and spreads their
 * presence. Requests create, refresh, read and change accounts, while socket messages set the
 * status and who follows whom. The hub's signals for connecting and disconnecting switch a player
 * between online and offline. Changes of presence end in Tell, which pushes them to the player and
 * to the followers. Accounts are found by user id, and At throws for an unknown one, so ids from
 * outside are checked first.
 */
#include "localserver/realtime/Users.h"

#include "localserver/Tokens.h"

namespace server {

static constexpr int sessionSeconds = 3600;

Users::Users(RealtimeHub& hub) : hub(hub) {
  using Request = RealtimeHub::Request;
  hub.Route("POST", "account/authenticate/custom", [this](const Request& request) {
    return SignIn(request.body["id"].ToText(), request.query.queryItemValue("username", QUrl::FullyDecoded));
  });
  hub.Route("POST", "account/session/refresh", [this](const Request& request) {
    const JsonNode claims = ReadToken(request.body["token"].ToText());
    // A token can outlast the accounts, which live only in memory, so the user must still be known
    // as well.
    if (!claims || !accounts.contains(claims["uid"].ToText()))
      throw Refused(Refusal::SignedOut, "Refresh token invalid or expired.");
    return Session(At(claims["uid"].ToText()), false);
  });
  hub.Route("GET", "account", [this](const Request& request) {
    if (!accounts.contains(request.userId)) throw Refused(Refusal::NotFound, "PlayerAccount not found.");
    return ToWire(accounts[request.userId]);
  });
  hub.Route("PUT", "account", [this](const Request& request) {
    Update(accounts.at(request.userId), request.body);
    return JsonObject();
  });
  hub.Route("GET", "user", [this](const Request& request) {
    RealtimeUsers found;
    // Ids returns known users only, so At doesn't throw here.
    for (const QString& id : Ids(request.query)) found.Users += At(id);
    return ToWire(found);
  });

  hub.On("ping", [](Connection&, const JsonNode&) { return JsonObject{{"pong", JsonObject()}}; });
  hub.On("status_follow", [this](Connection& from, const JsonNode& content) {
    JsonArray presences;
    for (const JsonNode& id : content.Get("user_ids").Items()) {
      // The wish to follow is kept even if the other is offline, so that the follower hears when
      // he appears. The answer lists just those who are connected and shown as online now.
      followersOf[id.ToText()].insert(from.presence.UserId);
      // The connection is checked first, since At would throw for an id without an account.
      if (const Connection* other = this->hub.Of(id.ToText()); other && At(id.ToText()).Online)
        presences.Add(ToWire(other->presence, {"status"}));
    }
    return JsonObject{{"status", JsonObject{{"presences", presences}}}};
  });
  hub.On("status_unfollow", [this](Connection& from, const JsonNode& content) {
    for (const JsonNode& id : content.Get("user_ids").Items())
      followersOf[id.ToText()].erase(from.presence.UserId);
    return JsonObject();
  });
  hub.On("status_update", [this](Connection& from, const JsonNode& content) {
    PresenceEvent event;
    bool& online = At(from.presence.UserId).Online;
    // The leave must be noted before the status changes, as it carries the old one. An online
    // player who sets a new status leaves and joins in one event. One who clears it only leaves,
    // and one who was hidden only joins.
    if (online) event.Leaves += from.presence;
    from.presence.Status = content.Get("status").ToText();
    online = bool(content.Get("status"));  // without one the player appears offline
    if (online) event.Joins += from.presence;
    Tell(from.presence.UserId, event);
    return JsonObject();
  });

  connect(&hub, &RealtimeHub::Connected, this, [this](Connection* connection) {
    const UserPresence& presence = connection->presence;
    if (!accounts.contains(presence.UserId)) return connection->Cut();  // of an earlier run
    At(presence.UserId).Online = true;
    // A new connection starts without follows: the player is taken off all lists and has to ask
    // again for those he wants to hear of.
    for (auto& [id, followers] : followersOf) followers.erase(presence.UserId);
    Tell(presence.UserId, {{}, {}, {}, {presence}, {}});
  });
  connect(&hub, &RealtimeHub::Disconnected, this, [this](const UserPresence& presence) {
    if (!accounts.contains(presence.UserId)) return;
    // If the player has already connected anew when the old connection closes, he stays online.
    // The end of the old presence is told in either case.
    if (!this->hub.Of(presence.UserId)) At(presence.UserId).Online = false;
    Tell(presence.UserId, {{}, {}, {}, {}, {presence}});
  });
}

JsonNode Users::SignIn(const QString& customId, const QString& username) {
  if (customId.size() < 6) throw Refused(Refusal::InvalidArgument, "Custom ID invalid, must be 6-128 bytes.");
  // A known custom id signs in to its account whatever username came along. The username matters
  // only for a new account.
  for (const auto& [id, account] : accounts)
    if (account.CustomId == customId) return Session(account.User, false);
  return Session(Add(customId, username), true);
}

RealtimeUser& Users::Add(const QString& customId, const QString& username) {
  // Checked before anything is stored, since Named returns the first match and two holders of a
  // name couldn't be told apart.
  if (Named(username)) throw Refused(Refusal::AlreadyExists, "Username is already in use.");
  RealtimeAccount account;
  account.User.Id = NewId();
  account.User.Username = username;
  account.User.LangTag = "en";
  account.User.Metadata = "{}";
  account.User.CreateTime = account.User.UpdateTime = Now();
  account.Wallet = "{}";
  account.CustomId = customId;
  // The reference is to the account in the map, not to the local one, and stays valid when others
  // are added.
  return (accounts[account.User.Id] = account).User;
}

JsonNode Users::Session(const RealtimeUser& user, bool created) const {
  // One token serves both for requests and for refreshing, so a session has to be renewed within
  // the hour that it lasts.
  const QString token = SignToken({{"uid", user.Id}, {"usn", user.Username}}, sessionSeconds);
  JsonObject session{{"token", token}, {"refresh_token", token}};
  if (created) session["created"] = true;
  return session;
}

void Users::Update(RealtimeAccount& account, const JsonNode& changes) {
  const QString username = changes.Get("username").ToText();
  const RealtimeUser* holder = username.isEmpty() ? nullptr : Named(username);
  // Sending one's own present name along is no conflict, so only another holder is refused.
  if (holder && holder->Id != account.User.Id)
    throw Refused(Refusal::AlreadyExists, "Username is already in use.");
  // Reading the changes may overwrite the metadata with what the player sent, so the old text is
  // set aside and put back.
  const QString metadata = account.User.Metadata;
  ReadJson(changes, account.User);
  account.User.Metadata = metadata;  // only the server's own procedures change it
}

// Goes through the accounts in the order of their ids and returns the first match, or null. The
// pointer leads into the map.
const RealtimeUser* Users::Find(const std::function<bool(const RealtimeUser&)>& matches) const {
  for (const auto& [id, account] : accounts)
    if (matches(account.User)) return &account.User;
  return nullptr;
}

const RealtimeUser* Users::Named(const QString& username) const {
  return Find([&](const RealtimeUser& user) { return user.Username == username; });
}

QStringList Users::Ids(const QUrlQuery& query) const {
  QStringList ids;
  for (const auto& [key, value] : query.queryItems(QUrl::FullyDecoded)) {
    if (key == "usernames") {
      // Unknown names and ids are dropped without an error, so the answer may hold fewer users
      // than were asked for.
      if (const RealtimeUser* user = Named(value)) ids += user->Id;
    } else if ((key == "ids" || key == "user_ids") && accounts.contains(value)) {
      ids += value;
    }
  }
  // The same player may be named by id and by username, and is to appear once.
  ids.removeDuplicates();
  return ids;
}

void Users::Tell(const QString& userId, const PresenceEvent& event) const {
  const JsonNode content = ToWire(event, {"status"});
  // The player hears of his own change too, followers or not.
  hub.Push(userId, "status_presence_event", content);
  // Looked up without inserting, as the method is const and most calls need no new entry for a
  // player whom nobody follows.
  const auto followers = followersOf.find(userId);
  if (followers == followersOf.end()) return;
  for (const QString& follower : followers->second) hub.Push(follower, "status_presence_event", content);
}

}  // namespace server
