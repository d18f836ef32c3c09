#pragma once

#include "model/GroupMemberStatus.h"
#include "platform/Event.h"
#include "realtime/social/ChatChannels.h"
#include "realtime/social/GroupStorageStatistics.h"

// The clan that the player belongs to, as the last look-up found it. None is known before the first.
class OwnClan {
 public:
  OwnClan(NakamaConnection& connection, ChatChannels& chats) : connection(connection), chats(chats) {}

  std::optional<RealtimeGroup> group;
  QString groupChatChannelId;  // null until its chat was joined
  GroupMemberStatus selfGroupState = GroupMemberStatus::None;
  ::GroupStorageStatistics GroupStorageStatistics;
  QString GroupId() const { return group ? group->Id : QString(); }
  QString endingClan;  // the id of one that its leader is about to delete
  // What is said, asked or given in a clan that ends would be lost.
  bool MayWrite() const { return group && group->Id != endingClan; }
  Event<> ClanRead;  // it was looked up: its level, its name and the player's role may be new

  QCoro::Task<bool> HasGroup();  // looks it up and joins its chat
  QCoro::Task<RealtimeChannel> JoinGroupChat(RealtimeGroup apiGroup);
  void Adopt(const RealtimeGroup& clan);
  void ResetGroup();  // here only: the server isn't told

 private:
  NakamaConnection& connection;
  ChatChannels& chats;
};
