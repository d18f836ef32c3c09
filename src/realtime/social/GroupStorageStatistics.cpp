#include "realtime/social/GroupStorageStatistics.h"

#include "platform/Guarded.h"

// In this order: whatever follows a member that is missing or broken keeps its default.
GroupStorageStatistics::GroupStorageStatistics(const RealtimeGroup& group) {
  JsonNode metadata;
  const bool isWhole = Guarded("a clan's metadata", [&] {
    metadata = FromJsonText<JsonNode>(group.Metadata);
    ReadJson(metadata["max_elders"], MaxElders);
    ReadJson(metadata["current_level_threshold"], CurrentLevelThreshold);
    ReadJson(metadata["next_level_threshold"], NextLevelThreshold);
    ReadJson(metadata["group_level_info"]["level"], Level);
    ReadJson(metadata["group_level_info"]["xp"], Xp);
  });
  if (isWhole && !Guarded("a clan's donations", [&] {
        ReadJson(metadata["group_statistics"]["max_donation_capacity"], DonationCapacity);
      }))
    GlobalLogger::LogError("Can't extract group statistics");
}
