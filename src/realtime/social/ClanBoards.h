#pragma once

#include "backend/requests/Leaderboards.h"
#include "realtime/social/ChatChannels.h"
#include "realtime/social/GroupLeaderboardMetadata.h"
#include "realtime/social/OwnClan.h"

// What is new around the clan: its chat, and how it stands among the others.
class ClanBoards {
 public:
  ClanBoards(NakamaConnection& connection, OwnClan& clan, ChatChannels& chats)
      : connection(connection), clan(clan), chats(chats) {}

  std::optional<GroupLeaderboardMetadata> leaderboardMetadata;  // the last that was read
  // Of `ClansMonthly` or `ClansAllTime`; any other type answers what was read last. None when the board is
  // empty or can't be read.
  QCoro::Task<std::optional<GroupLeaderboardMetadata>> GetGroupLeaderboard(LeaderboardType type);

  // The clan's chat holds something new where its newest message at the server is newer than the last one
  // seen. `time`: when that one was written; earlier versions remembered only its id.
  static QString LastSeenGroupChatChannelMessageId();  // empty when none was seen
  static void SetLastSeenGroupChatChannelMessageId(const QString& messageId, const QString& time = {});
  // Both fail when the server doesn't tell.
  QCoro::Task<LastMessage> NewestGroupChatMessage();
  QCoro::Task<bool> CheckForNotSeenGroupChatChannelMessage();

 private:
  QCoro::Task<GroupLeaderboardMetadata> Read(QString leaderboardId);

  NakamaConnection& connection;
  OwnClan& clan;
  ChatChannels& chats;
};
