#pragma once

#include <set>

#include "localserver/realtime/Chat.h"
#include "model/GroupMemberStatus.h"

namespace server {

// The groups, which the game calls clans: who is in them, in which role, and what their chat tells of it.
class Groups {
 public:
  struct Group {
    RealtimeGroup record;
    OrderedMap<QString, GroupMemberStatus> members;  // by user id; also who asks to join
    std::set<QString> banned;
  };

  Groups(RealtimeHub& hub, Users& users, Notifications& notifications, Chat& chat);

  Group& Create(const QString& creatorId, const JsonNode& wishes);
  void Update(const QString& userId, const QString& groupId, const JsonNode& changes);
  void Join(const QString& userId, const QString& groupId);  // or ask to

  void Act(const QString& action, const QString& userId, Group& group, const QString& otherId);
  void Enlist(const QString& userId, const QString& groupId, GroupMemberStatus role);  // without a word

  Group& At(const QString& groupId);
  Group* Of(const QString& userId);  // the first that the player is a member of
  GroupMemberStatus RoleOf(const QString& groupId, const QString& userId) const;  // `None` for strangers
  QStringList Members(const QString& groupId);

 private:
  void Leave(const QString& userId, Group& group);
  void Admit(const QString& userId, Group& group, int event);
  void Dismiss(const QString& userId, Group& group, int event);
  void SetRole(const QString& userId, Group& group, GroupMemberStatus role, int event);
  void Check(const QString& userId, const Group& group, GroupMemberStatus role) const;
  bool LeadsAlone(const QString& userId, const Group& group) const;
  void CheckName(const QString& name, const QString& groupId) const;

  JsonNode List(const QUrlQuery& query) const;
  JsonNode ListMembers(const Group& group, const QUrlQuery& query) const;
  JsonNode ListGroupsOf(const QString& userId, const QUrlQuery& query) const;

  Users& users;
  Notifications& notifications;
  Chat& chat;
  OrderedMap<QString, Group> groups;  // by id
};

}  // namespace server
