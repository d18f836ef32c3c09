#pragma once

#include "realtime/social/ClanDonations.h"

// How the player comes into a clan that there is, and leaves it.
class ClanEntry {
 public:
  ClanEntry(NakamaConnection& connection, OwnClan& clan, ClanDonations& donations, ChatChannels& chats)
      : connection(connection), clan(clan), donations(donations), chats(chats) {}

  // A closed clan is only asked: the player joins when its leader or an elder accepts.
  QCoro::Task<> JoinGroup(RealtimeGroup receivedGroup);
  QCoro::Task<> LeaveGroup(QString groupId);

 private:
  QCoro::Task<> Enter(RealtimeGroup openGroup);
  QCoro::Task<> AskToJoin(QString groupId);

  NakamaConnection& connection;
  OwnClan& clan;
  ClanDonations& donations;
  ChatChannels& chats;
};
