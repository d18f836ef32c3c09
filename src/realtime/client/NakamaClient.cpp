/*
 * Turns typed calls into HTTP requests to the realtime server and its JSON answers into records.
 * The methods that need a session build a path, a query and perhaps a body and pass them to Ask.
 * Ask adds the session's token and hands over to Call, which makes one exchange and throws a
 * RealtimeError for whatever isn't a success. When the token is refused, Ask gets a new session
 * from RenewSession and repeats the request once. AuthenticateCustomAsync goes straight to Call
 * with the server key, as there is no session yet.
 */
#include "realtime/client/NakamaClient.h"

#include "platform/HttpExchange.h"
#include "platform/SecretMask.h"
#include "realtime/client/RealtimeError.h"

namespace {

constexpr double timeout = 15;  // seconds for a whole exchange

// Encodes a value so that it stays one piece of a path or query: "a/b" becomes "a%2Fb" and adds no
// path level. The result is plain ASCII, so fromLatin1 loses nothing.
QString Segment(const QString& value) {
  return QString::fromLatin1(QUrl::toPercentEncoding(value));
}

// An empty value leaves the parameter out altogether. Others are encoded beforehand because
// QUrlQuery leaves a plus sign as it is, which a server may read as a space: the cursor "a+b="
// goes out as "a%2Bb%3D".
void Add(QUrlQuery& query, const QString& key, const QString& value) {
  if (!value.isEmpty()) query.addQueryItem(key, Segment(value));
}

// A list repeats its key, as in ids=a&ids=b. Empty entries are dropped, and an empty list adds
// nothing.
void Add(QUrlQuery& query, const QString& key, const QStringList& values) {
  for (const QString& value : values) Add(query, key, value);
}

// The limit is always sent. The state is tested for being set and not for its value, so state 0 is
// sent as well; an empty cursor is left out.
QUrlQuery Page(int limit, const QString& cursor, std::optional<int> state = {}) {
  QUrlQuery query;
  Add(query, "limit", QString::number(limit));
  if (state) query.addQueryItem("state", QString::number(*state));
  Add(query, "cursor", cursor);
  return query;
}

QUrlQuery Users(const QStringList& ids, const QStringList& usernames) {
  QUrlQuery query;
  Add(query, "ids", ids);
  Add(query, "usernames", usernames);
  return query;
}

}  // namespace

NakamaClient::NakamaClient(const QString& scheme, const QString& host, int port, const QString& serverKey)
    : serverKey(serverKey) {
  base.setScheme(scheme);
  base.setHost(host);
  base.setPort(port);
  // Fails at construction, so a client that exists has an address that its requests can be built
  // on.
  if (!base.isValid() || host.isEmpty()) throw RealtimeError(0, "the realtime server has no valid address");
  SecretMask::Hide(serverKey);
}

// The address holds the session's token: it never goes to a log.
QUrl NakamaClient::SocketUrl(const NakamaSession& session, bool appearOnline, const QString& language) const {
  // Works on a copy, so host and port are those of the HTTP side, while the scheme follows it:
  // https gives wss, anything else ws.
  QUrl url = base;
  url.setScheme(base.scheme() == "https" ? "wss" : "ws");
  url.setPath("/ws");
  QUrlQuery query;
  Add(query, "lang", language);
  Add(query, "status", appearOnline ? "true" : "false");
  Add(query, "format", "json");
  Add(query, "token", session.AuthToken);
  url.setQuery(query);
  return url;
}

// Makes a single exchange and never repeats it. `authorization` is the complete header value, with
// "Bearer" or "Basic" put in front by the caller.
QCoro::Task<JsonNode> NakamaClient::Call(QByteArray method, QString path, Query query,
                                         std::optional<JsonNode> body, QString authorization) {
  QUrl url = base;
  // The segments in the path are encoded already. The default mode of setPath would encode their
  // percent signs again and turn "%2F" into "%252F".
  url.setPath("/v2/" + path, QUrl::TolerantMode);
  url.setQuery(query);
  QNetworkRequest request(url);
  request.setRawHeader("Authorization", authorization.toUtf8());
  request.setHeader(QNetworkRequest::ContentTypeHeader, "application/json");
  const QByteArray content = body ? body->ToJsonString().toUtf8() : QByteArray();
  const HttpAnswer answer = co_await HttpExchange(request, method, content, timeout);
  // Status 0 means that no HTTP answer came, so there is no body to look at.
  if (answer.status == 0) throw RealtimeError(0, "no answer from the realtime server");
  const bool isJson = JsonNode::IsJson(answer.body);
  const JsonNode node = isJson ? JsonNode::ParseJsonString(answer.body) : JsonNode();
  if (answer.status / 100 == 2) {
    // An empty body is a valid success and gives an empty node, which suits the calls that ignore
    // their answer. Text that isn't JSON is an error even with status 200.
    if (!isJson && !answer.body.isEmpty()) throw RealtimeError(0, "an answer that is no JSON", answer.status);
    co_return node;
  }
  // The server's own code and message are preferred. A body without them gives code 0 and its raw
  // text as the message; the HTTP status goes along in both cases, and Ask relies on it.
  const JsonNode code = node.Get("code");
  throw RealtimeError(code ? code.ToInt() : 0,
                      node.ContainsKey("message") ? node["message"].ToText() : answer.body, answer.status);
}

// Only status 401 leads to a second try, and only if RenewSession is set; other errors go on to
// the caller. The second Call stands outside the try block, so another 401 is thrown and can't
// start a loop.
QCoro::Task<JsonNode> NakamaClient::Ask(NakamaSession session, QByteArray method, QString path, Query query,
                                        std::optional<JsonNode> body) {
  const QString bearer = QStringLiteral("Bearer ");
  try {
    const QString authorization = bearer + session.AuthToken;
    // Query and body are copied and not moved, because the second try needs them again.
    co_return co_await Call(method, path, query, body, authorization);
  } catch (const RealtimeError& error) {
    if (error.httpStatus != 401 || !RenewSession) throw;
  }
  // Stands after the catch block because co_await isn't allowed inside a handler. The refused
  // token is passed on so that the renewer knows which one failed.
  const NakamaSession renewed = co_await RenewSession(session.AuthToken);
  const QString authorization = bearer + renewed.AuthToken;
  co_return co_await Call(method, path, query, body, authorization);
}

QCoro::Task<NakamaSession> NakamaClient::AuthenticateCustomAsync(QString id, QString username, bool create) {
  QUrlQuery query;
  Add(query, "create", create ? "true" : "false");
  Add(query, "username", username);
  // Basic authentication with the server key as the user name and an empty password, hence the
  // colon at the end.
  const QString key = "Basic " + QString::fromLatin1((serverKey + u':').toUtf8().toBase64());
  const JsonObject body{{"id", id}};  // not in the awaited expression: GCC 12 fails on lists there
  const JsonNode answer = co_await Call("POST", "account/authenticate/custom", query, body, key);
  // The mere presence of "created" marks a new account; its value isn't looked at.
  const NakamaSession session(answer["token"].ToText(), answer.ContainsKey("created"));
  if (!session.IsValid()) throw RealtimeError(0, "the session can't be read");
  co_return session;
}

QCoro::Task<RealtimeAccount> NakamaClient::GetAccountAsync(NakamaSession session) {
  co_return FromJson<RealtimeAccount>(co_await Ask(session, "GET", "account"));
}

QCoro::Task<> NakamaClient::UpdateAccountAsync(NakamaSession session, JsonObject changes) {
  // The empty braces stand for the query: the changes travel in the body.
  co_await Ask(session, "PUT", "account", {}, changes);
}

QCoro::Task<RealtimeUsers> NakamaClient::GetUsersAsync(NakamaSession session, QStringList ids,
                                                       QStringList usernames) {
  co_return FromJson<RealtimeUsers>(co_await Ask(session, "GET", "user", Users(ids, usernames)));
}

QCoro::Task<FriendList> NakamaClient::ListFriendsAsync(NakamaSession session,
                                                       std::optional<FriendState> state, int limit,
                                                       QString cursor) {
  // Without a state the parameter is left out; with one, its enum number is sent, 0 included.
  const auto number = state ? std::optional(int(*state)) : std::nullopt;
  co_return FromJson<FriendList>(co_await Ask(session, "GET", "friend", Page(limit, cursor, number)));
}

QCoro::Task<> NakamaClient::AddFriendsAsync(NakamaSession session, QStringList ids, QStringList usernames) {
  // The users to add are named in the query, and the request has no body.
  co_await Ask(session, "POST", "friend", Users(ids, usernames));
}

QCoro::Task<> NakamaClient::DeleteFriendsAsync(NakamaSession session, QStringList ids,
                                               QStringList usernames) {
  co_await Ask(session, "DELETE", "friend", Users(ids, usernames));
}

QCoro::Task<RealtimeGroup> NakamaClient::CreateGroupAsync(NakamaSession session, JsonObject group) {
  co_return FromJson<RealtimeGroup>(co_await Ask(session, "POST", "group", {}, group));
}

QCoro::Task<> NakamaClient::DeleteGroupAsync(NakamaSession session, QString groupId) {
  co_await Ask(session, "DELETE", "group/" + Segment(groupId));
}

// Without user ids the query stays empty, as for join and leave. `action` goes into the path
// without encoding, so it has to be one of the fixed words.
QCoro::Task<> NakamaClient::GroupActionAsync(NakamaSession session, QString groupId, QString action,
                                             QStringList userIds) {
  QUrlQuery query;
  Add(query, "user_ids", userIds);
  co_await Ask(session, "POST", "group/" + Segment(groupId) + u'/' + action, query);
}

QCoro::Task<GroupList> NakamaClient::ListGroupsAsync(NakamaSession session, GroupFilter filter) {
  QUrlQuery query = Page(filter.Limit, filter.Cursor);
  // A pattern's percent sign is encoded like other characters: "Ab%" is sent as "Ab%25".
  Add(query, "name", filter.Name);
  if (filter.Members) Add(query, "members", QString::number(*filter.Members));
  // Three cases: unset sends nothing, while true and false each ask for their own kind of group.
  if (filter.Open) Add(query, "open", *filter.Open ? "true" : "false");
  co_return FromJson<GroupList>(co_await Ask(session, "GET", "group", query));
}

QCoro::Task<GroupUserList> NakamaClient::ListGroupUsersAsync(NakamaSession session, QString groupId,
                                                             std::optional<int> state, int limit,
                                                             QString cursor) {
  const QString path = "group/" + Segment(groupId) + "/user";
  co_return FromJson<GroupUserList>(co_await Ask(session, "GET", path, Page(limit, cursor, state)));
}

QCoro::Task<UserGroupList> NakamaClient::ListUserGroupsAsync(NakamaSession session, QString userId,
                                                             std::optional<int> state, int limit,
                                                             QString cursor) {
  const QString path = "user/" + Segment(userId) + "/group";
  co_return FromJson<UserGroupList>(co_await Ask(session, "GET", path, Page(limit, cursor, state)));
}

QCoro::Task<ChannelMessageList> NakamaClient::ListChannelMessagesAsync(NakamaSession session,
                                                                       QString channelId, int limit,
                                                                       bool forward, QString cursor) {
  QUrlQuery query = Page(limit, cursor);
  Add(query, "forward", forward ? "true" : "false");
  co_return FromJson<ChannelMessageList>(
      co_await Ask(session, "GET", "channel/" + Segment(channelId), query));
}

QCoro::Task<NotificationList> NakamaClient::ListNotificationsAsync(NakamaSession session, int limit,
                                                                   QString cacheableCursor) {
  // The page gets no ordinary cursor, because this list goes on from a parameter of another name.
  QUrlQuery query = Page(limit, {});
  Add(query, "cacheable_cursor", cacheableCursor);
  co_return FromJson<NotificationList>(co_await Ask(session, "GET", "notification", query));
}

QCoro::Task<> NakamaClient::DeleteNotificationsAsync(NakamaSession session, QStringList ids) {
  QUrlQuery query;
  Add(query, "ids", ids);
  co_await Ask(session, "DELETE", "notification", query);
}

QCoro::Task<StorageObjects> NakamaClient::ReadStorageObjectsAsync(NakamaSession session,
                                                                  QList<StorageObject> ids) {
  JsonArray list;
  // Only the collection, key and user id of an entry matter here; its value and permissions are
  // ignored.
  for (const StorageObject& id : ids)
    list.Add(JsonObject{{"collection", id.Collection}, {"key", id.Key}, {"user_id", id.UserId}});
  const JsonObject body{{"object_ids", list}};
  co_return FromJson<StorageObjects>(co_await Ask(session, "POST", "storage", {}, body));
}

// Uses the same path as reading, told apart by the method: POST reads, PUT writes. The UserId of
// an object isn't sent, since the server takes the owner from the session.
QCoro::Task<> NakamaClient::WriteStorageObjectsAsync(NakamaSession session, QList<StorageObject> objects) {
  JsonArray list;
  for (const StorageObject& object : objects)
    list.Add(JsonObject{{"collection", object.Collection},
                        {"key", object.Key},
                        {"value", object.Value},
                        {"permission_read", object.PermissionRead},
                        {"permission_write", object.PermissionWrite}});
  const JsonObject body{{"objects", list}};
  co_await Ask(session, "PUT", "storage", {}, body);
}

QCoro::Task<LeaderboardRecordList> NakamaClient::ListLeaderboardRecordsAsync(NakamaSession session,
                                                                             QString leaderboardId,
                                                                             QStringList ownerIds, int limit,
                                                                             QString cursor) {
  QUrlQuery query = Page(limit, cursor);
  Add(query, "owner_ids", ownerIds);
  co_return FromJson<LeaderboardRecordList>(
      co_await Ask(session, "GET", "leaderboard/" + Segment(leaderboardId), query));
}

QCoro::Task<LeaderboardRecordList> NakamaClient::ListLeaderboardRecordsAroundOwnerAsync(NakamaSession session,
                                                                                        QString leaderboardId,
                                                                                        QString ownerId,
                                                                                        int limit) {
  const QString path = "leaderboard/" + Segment(leaderboardId) + "/owner/" + Segment(ownerId);
  // The owner decides which part of the board is answered, so no cursor is sent.
  co_return FromJson<LeaderboardRecordList>(co_await Ask(session, "GET", path, Page(limit, {})));
}

// The payload travels as one JSON text, and so does the answer's.
QCoro::Task<QString> NakamaClient::RpcAsync(NakamaSession session, QString id, QString payload) {
  // The node holds a text, not the parsed payload: {"n":1} goes out as "{\"n\":1}". A null text is
  // replaced by an empty one.
  const JsonNode body(payload.isNull() ? QStringLiteral("") : payload);  // not in the awaited expression
  const JsonNode answer = co_await Ask(session, "POST", "rpc/" + Segment(id), {}, body);
  // The text is handed on unparsed; reading it is up to the caller.
  co_return answer.Get("payload").ToText();
}
