#pragma once

#include "realtime/notifications/NotificationSender.h"
#include "realtime/social/ClanDirectory.h"
#include "realtime/social/OwnClan.h"

enum class GroupSettingOpsStatus {
  Success = 0,
  NameConflict = 1,
  NakamaRPCError = 2,  // the server refused, or can't be reached
  AlreadyHasGroup = 3,
  sessionNull = 4,
};

// How the player founds a clan, and what its leader changes about it.
class ClanSettings {
 public:
  ClanSettings(NakamaConnection& connection, OwnClan& clan, ClanDirectory& clans, NotificationSender& notices)
      : connection(connection), clan(clan), clans(clans), notices(notices) {}

  // All that can be known before anything is charged; success when nothing speaks against it.
  QCoro::Task<GroupSettingOpsStatus> WhyNotCreate(QString name);
  QCoro::Task<GroupSettingOpsStatus> CreateGroup(QString name, QString description, QString groupLocation,
                                                 bool open, QString avatar);
  QCoro::Task<GroupSettingOpsStatus> UpdateGroup(QString name, QString description, QString groupLocation,
                                                 bool open, QString avatar);
  QCoro::Task<> DeleteGroup(QString groupId);
  QCoro::Task<> DeleteGroupChatMessage(QString channelId, QString messageId);

 private:
  // Answers the server's code (0 when its answer was lost), and when the own clan was looked up again.
  QCoro::Task<int> Change(ServerRpc<NoRecord> rpc, JsonObject settings, const char* what);

  NakamaConnection& connection;
  OwnClan& clan;
  ClanDirectory& clans;
  NotificationSender& notices;
};
