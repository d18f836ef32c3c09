#include "realtime/social/GroupStorageStatistics.h"

#include "platform/Guarded.h"

template <class Number>
static bool Read(const JsonNode& from, const char* key, Number& value) {
  const JsonNode found = from.Get(key);
  return found && Guarded("a clan's level", [&] { ReadJson(found, value); });
}

GroupStorageStatistics::GroupStorageStatistics(const RealtimeGroup& group) {
  JsonNode metadata;
  Guarded("a clan's metadata", [&] { metadata = FromJsonText<JsonNode>(group.Metadata); });
  Read(metadata, "max_elders", MaxElders);
  Read(metadata, "current_level_threshold", CurrentLevelThreshold);
  Read(metadata, "next_level_threshold", NextLevelThreshold);
  const JsonNode level = metadata.Get("group_level_info");
  Read(level, "level", Level);
  Read(level, "xp", Xp);
  if (!Read(metadata.Get("group_statistics"), "max_donation_capacity", DonationCapacity))
    GlobalLogger::LogError("Can't extract group statistics");
}
