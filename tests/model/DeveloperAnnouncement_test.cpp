#include "model/DeveloperAnnouncement.h"

#include <gtest/gtest.h>

static DeveloperAnnouncement Announcement(const char* text) {
  return DeveloperAnnouncement(JsonNode::ParseJsonString(text));
}

TEST(DeveloperAnnouncement, HasDefaultsForWhatTheServerLeavesOut) {
  const auto announcement = Announcement(R"({"Markets":[],"Order":"3","ShowExpirationTimer":null})");
  EXPECT_EQ(announcement.AnnouncementType, AnnouncementType::ShownTillButtonTap);
  EXPECT_EQ(announcement.Order, 3);
  EXPECT_TRUE(announcement.ShowExpirationTimer);
  EXPECT_EQ(announcement.Title, "");
  EXPECT_EQ(announcement.IconCacheKey(), "SpecialDevAnnouncementIcon_");
}

TEST(DeveloperAnnouncement, IsMeantForStoresAndVersions) {
  EXPECT_TRUE(Announcement(R"({"Markets":["myket"]})").IsFor("myket", 5));
  EXPECT_FALSE(Announcement(R"({"Markets":["myket"]})").IsFor("bazzar", 5));
  EXPECT_TRUE(Announcement(R"({"Markets":["myket"],"versions":["5"]})").IsFor("myket", 5));
  EXPECT_FALSE(Announcement(R"({"Markets":["myket"],"versions":[4]})").IsFor("myket", 5));
  EXPECT_THROW(Announcement("{}"), JsonError);
  EXPECT_NO_THROW(Announcement(R"({"AnnouncementScope":1})"));  // addressed to this player
}
