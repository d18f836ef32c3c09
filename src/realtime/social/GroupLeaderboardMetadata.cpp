#include "realtime/social/GroupLeaderboardMetadata.h"

GroupLeaderboardRecord::GroupLeaderboardRecord(const LeaderboardRecord& record)
    : Id(record.OwnerId), Score(QString::number(record.Score)), Rank(QString::number(record.Rank)) {
  const auto clan = FromJsonText<JsonNode>(record.Metadata);
  Name = clan["name"].ToText();
  Level = clan["group_level_info"]["level"].ToText();
  AvatarUrl = clan["avatar_url"].ToInt();
}
