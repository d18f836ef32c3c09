/*
 * Declares a client that makes one HTTP request for each call and answers through a coroutine. It
 * keeps no session: the caller passes one each time, and only the address and the server key are
 * shared between calls. The coroutines take their arguments by value, because a reference to a
 * caller's temporary could dangle once they wait. RenewSession has to be set before a refused
 * token can be replaced; without it the error reaches the caller.
 */
#pragma once

#include <QCoro/QCoroTask>
#include <QUrlQuery>

#include "realtime/client/NakamaSession.h"
#include "realtime/client/Records.h"

// What is left unset or empty here isn't sent, so it doesn't narrow the search. The limit is sent
// in any case.
struct GroupFilter {
  QString Name;                // a pattern, in which % stands for any text
  std::optional<int> Members;  // exactly
  std::optional<bool> Open;
  int Limit = 100;
  QString Cursor;
};

// The realtime server's HTTP side. Each call answers a record or throws a RealtimeError.
class NakamaClient {
 public:
  // Throws a RealtimeError if the host is empty or the parts make no valid address.
  NakamaClient(const QString& scheme, const QString& host, int port, const QString& serverKey);

  // Answers another session for one whose token the server no longer takes; the call is then repeated.
  std::function<QCoro::Task<NakamaSession>(QString refusedToken)> RenewSession;

  // Only builds the address and opens nothing. An empty language is left out.
  QUrl SocketUrl(const NakamaSession& session, bool appearOnline, const QString& language) const;

  // Needs no session and is the source of the one that the other calls take. It throws if the
  // answer holds no valid session.
  QCoro::Task<NakamaSession> AuthenticateCustomAsync(QString id, QString username, bool create);

  QCoro::Task<RealtimeAccount> GetAccountAsync(NakamaSession session);
  QCoro::Task<> UpdateAccountAsync(NakamaSession session, JsonObject changes);
  QCoro::Task<RealtimeUsers> GetUsersAsync(NakamaSession session, QStringList ids, QStringList usernames);

  // Without a state the list isn't filtered by it. An empty cursor asks for the first page.
  QCoro::Task<FriendList> ListFriendsAsync(NakamaSession session, std::optional<FriendState> state, int limit,
                                           QString cursor);
  QCoro::Task<> AddFriendsAsync(NakamaSession session, QStringList ids, QStringList usernames);
  QCoro::Task<> DeleteFriendsAsync(NakamaSession session, QStringList ids, QStringList usernames);

  QCoro::Task<RealtimeGroup> CreateGroupAsync(NakamaSession session, JsonObject group);
  QCoro::Task<> DeleteGroupAsync(NakamaSession session, QString groupId);
  // `action`: join, leave, add, kick, promote, demote or ban; the last five name users.
  QCoro::Task<> GroupActionAsync(NakamaSession session, QString groupId, QString action, QStringList userIds);
  QCoro::Task<GroupList> ListGroupsAsync(NakamaSession session, GroupFilter filter);
  QCoro::Task<GroupUserList> ListGroupUsersAsync(NakamaSession session, QString groupId,
                                                 std::optional<int> state, int limit, QString cursor);
  QCoro::Task<UserGroupList> ListUserGroupsAsync(NakamaSession session, QString userId,
                                                 std::optional<int> state, int limit, QString cursor);

  QCoro::Task<ChannelMessageList> ListChannelMessagesAsync(NakamaSession session, QString channelId,
                                                           int limit, bool forward, QString cursor);
  // The cursor travels as "cacheable_cursor", so it isn't interchangeable with the page cursors of
  // the other lists.
  QCoro::Task<NotificationList> ListNotificationsAsync(NakamaSession session, int limit,
                                                       QString cacheableCursor);
  QCoro::Task<> DeleteNotificationsAsync(NakamaSession session, QStringList ids);

  // Of each entry only Collection, Key and UserId are used, to name the object wanted.
  QCoro::Task<StorageObjects> ReadStorageObjectsAsync(NakamaSession session, QList<StorageObject> ids);
  QCoro::Task<> WriteStorageObjectsAsync(NakamaSession session, QList<StorageObject> objects);

  QCoro::Task<LeaderboardRecordList> ListLeaderboardRecordsAsync(NakamaSession session, QString leaderboardId,
                                                                 QStringList ownerIds, int limit,
                                                                 QString cursor);
  QCoro::Task<LeaderboardRecordList> ListLeaderboardRecordsAroundOwnerAsync(NakamaSession session,
                                                                            QString leaderboardId,
                                                                            QString ownerId, int limit);

  // Payload and answer are JSON texts that this class neither checks nor parses. A null payload
  // counts as an empty one.
  QCoro::Task<QString> RpcAsync(NakamaSession session, QString id, QString payload);

 private:
  using Query = QUrlQuery;
  // The single exchange below Ask, with no renewal; used directly only where there is no session.
  QCoro::Task<JsonNode> Call(QByteArray method, QString path, Query query, std::optional<JsonNode> body,
                             QString authorization);
  QCoro::Task<JsonNode> Ask(NakamaSession session, QByteArray method, QString path, Query query = {},
                            std::optional<JsonNode> body = {});

  // Copied for each request and not changed after construction, so calls that overlap don't
  // disturb each other.
  QUrl base;
  QString serverKey;
};
