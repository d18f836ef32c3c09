#pragma once

#include "model/FriendStatus.h"
#include "realtime/notifications/NotificationSender.h"

struct FriendData {
  RealtimeFriend Friend;
  FriendStatus status = FriendStatus::Offline;  // of his latest session
  OrderedMap<QString, FriendStatus> sessions;   // whoever changes his network has two for a while
};

// The player's friends on the realtime server, and what friends see of each other's doings.
class Friends {
 public:
  using List = QList<RealtimeFriend>;
  static constexpr int maxFriends = 100;

  Friends(NakamaConnection& connection, NotificationSender& notices);

  OrderedMap<QString, FriendData> mutualFriendsDictionary;  // by realtime user name
  bool areFriendsKnown = false;                             // the server has told who they are
  QString NameOfFriend(const QString& userId) const;        // on the realtime server; empty for who is none
  // Whether another account speaks in a friend's name. The server may speak for anybody.
  bool IsSomebodyElse(const QString& userId, const QString& friendsUsername) const;

  QCoro::Task<> UpdateSelfStatus(QString status);  // never fails

  // What follows fails when the server refuses.
  QCoro::Task<> FollowAllFriends();  // and learn what they are doing
  QCoro::Task<List> GetFriendsList(std::optional<FriendState> state, int limit);
  QCoro::Task<List> GetFriendMutualList();
  QCoro::Task<List> GetFriendRequestList();  // those that wait for the player's answer
  QCoro::Task<List> GetBlockedList();

  // Also accepts a request of the other. False when the player has too many friends, who is then told so.
  QCoro::Task<bool> SendFriendRequest(QString userId);
  QCoro::Task<> RemoveFriendRequestByUserID(QString userId);  // of either side
  QCoro::Task<> RemoveFriendByUsername(QString username);     // with the direct chat
  void ForgetFriend(const QString& username);                 // whoever ended the friendship

  static FriendStatus ExtractStatusFromString(const QString& status) {
    return EnumFromName<FriendStatus>(status).value_or(FriendStatus::Offline);
  }

 private:
  void OnReceivedStatusPresence(const PresenceEvent& event);
  void OnSocketClosed();

  NakamaConnection& connection;
  NotificationSender& notices;
  QString sentStatus;
};
