#include "realtime/social/ClanBoards.h"

#include "model/GameConfigurationManager.h"
#include "platform/DateText.h"
#include "platform/Guarded.h"
#include "platform/Settings.h"

static QString LeaderboardId(LeaderboardType type) {
  switch (type) {
    case LeaderboardType::ClansMonthly:
      return "group_leaderboard_monthly";
    case LeaderboardType::ClansAllTime:
      return "group_leaderboard_alltime";
    default:
      return {};
  }
}

QCoro::Task<std::optional<GroupLeaderboardMetadata>> ClanBoards::GetGroupLeaderboard(LeaderboardType type) {
  const auto self = connection.shared_from_this();
  const QString id = LeaderboardId(type);
  if (!id.isEmpty()) {
    try {
      leaderboardMetadata = co_await Read(id);
    } catch (const std::exception& error) {
      GlobalLogger::Log(QString::fromUtf8(error.what()));
      co_return std::nullopt;
    }
  }
  const auto board = leaderboardMetadata;
  co_return board;
}

QCoro::Task<GroupLeaderboardMetadata> ClanBoards::Read(QString leaderboardId) {
  const LeaderboardRecordList top = co_await connection.Client()->ListLeaderboardRecordsAsync(
      connection.Session(), leaderboardId, {}, 100, {});
  if (top.Records.isEmpty()) throw RealtimeError(0, "no clan is on the board " + leaderboardId);

  GroupLeaderboardMetadata board;
  for (const LeaderboardRecord& record : top.Records)
    Guarded("a clan on the board", [&] { board.Records += GroupLeaderboardRecord(record); });
  const QDateTime expiry = DateFromText(top.Records.first().ExpiryTime);
  board.expireyTime = (expiry.isValid() ? expiry : Configuration()->GetCurrentServerTimeUtc()).toLocalTime();

  const bool isMember = co_await clan.HasGroup();
  if (isMember) {
    const LeaderboardRecordList own = co_await connection.Client()->ListLeaderboardRecordsAroundOwnerAsync(
        connection.Session(), leaderboardId, clan.GroupId(), 1);
    if (!own.Records.isEmpty()) {
      board.selfRank = QString::number(own.Records.first().Rank);
      board.selfScore = QString::number(own.Records.first().Score);
    }
  }
  const GroupLeaderboardMetadata whole = board;
  co_return whole;
}

QString ClanBoards::LastSeenGroupChatChannelMessageId() {
  return KeyValueStore::Instance().Get(Settings::LastSeenClanMessage);
}

void ClanBoards::SetLastSeenGroupChatChannelMessageId(const QString& messageId, const QString& time) {
  KeyValueStore::Instance().Set(Settings::LastSeenClanMessage, messageId.isEmpty() ? "" : messageId);
  KeyValueStore::Instance().Set(Settings::LastSeenClanMessageTime, time.isEmpty() ? "" : time);
}

QCoro::Task<LastMessage> ClanBoards::NewestGroupChatMessage() {
  const auto self = connection.shared_from_this();
  if (!clan.group || clan.groupChatChannelId.isNull()) co_return LastMessage();
  const auto newest = co_await chats.FetchLastMessage(clan.groupChatChannelId);
  if (!newest) throw RealtimeError(0, "the clan's newest message can't be had");
  co_return *newest;
}

QCoro::Task<bool> ClanBoards::CheckForNotSeenGroupChatChannelMessage() {
  const LastMessage newest = co_await NewestGroupChatMessage();
  LastMessage seen;
  seen.MessageId = LastSeenGroupChatChannelMessageId();
  seen.CreateTime = KeyValueStore::Instance().Get(Settings::LastSeenClanMessageTime);
  co_return newest.IsNewerThan(seen);
}
