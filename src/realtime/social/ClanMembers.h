#pragma once

#include "realtime/social/ClanDirectory.h"
#include "realtime/social/OwnClan.h"

// Who is in a clan, and what its leader and elders do with the members of their own. Without an own clan
// those answer false.
class ClanMembers {
 public:
  using Members = QList<GroupUser>;

  ClanMembers(NakamaConnection& connection, OwnClan& clan, ClanDirectory& clans)
      : connection(connection), clan(clan), clans(clans) {}

  // Of one state, or of every state for `None`: also those who asked to join.
  QCoro::Task<Members> GetGroupMembersList(QString groupID, GroupMemberStatus groupMemberStatus,
                                           QString cursor = {});
  // Their user names. Learns the player's own role by the way.
  QCoro::Task<QStringList> GetOnlineGroupUsers(RealtimeGroup apiGroup);

  // False when another clan was faster, and where a member wrote the request in his name.
  QCoro::Task<bool> AcceptJoinRequestToGroup(QString userID, QString writerID);
  QCoro::Task<> RejectJoinRequestToGroup(QString userID);  // who is a member by now stays
  QCoro::Task<bool> PromotePlayer(QString userID);         // false when there are elders enough
  QCoro::Task<bool> DemotePlayer(QString userID) { return Act("demote", userID); }
  QCoro::Task<bool> KickMember(QString userID) { return Act("kick", userID); }

 private:
  QCoro::Task<bool> IsAsking(QString userID);
  QCoro::Task<bool> IsForgedRequest(QString userID, QString writerID);
  QCoro::Task<bool> Act(QString action, QString userID);

  NakamaConnection& connection;
  OwnClan& clan;
  ClanDirectory& clans;
};
