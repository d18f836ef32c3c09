#include "realtime/social/ChatContent.h"

#include <gmock/gmock.h>

#include "realtime/social/ChatRecords.h"

TEST(ChatContent, TextsTravelWithinTwoLevelsOfJson) {
  const QList<std::pair<QString, QString>> cases{
      {"hello", R"({"TYPE":"String","DATA":"\"hello\""})"},
      {R"(a"b\)", R"({"TYPE":"String","DATA":"\"a\\\"b\\\\\""})"},
      {u"سلام، خوبی؟"_qs, u"{\"TYPE\":\"String\",\"DATA\":\"\\\"سلام، خوبی؟\\\"\"}"_qs},
      {u"1\n2\u2028\u00853"_qs, R"({"TYPE":"String","DATA":"\"1\\n2\\u2028\\u00853\""})"},
  };
  for (const auto& [text, content] : cases) {
    EXPECT_EQ(ChatContent::Of(text).ToText(), content);
    EXPECT_EQ(ChatContent::Read(content).As<QString>(), text);
  }
}

TEST(ChatContent, RecordsTravelUnderTheirNames) {
  EXPECT_EQ(ChatContent::Of(StickerChatDataType{2, StickerNumber::Sticker_05}).ToText(),
            R"({"TYPE":"StickerChatDataType","DATA":"{\"stickerPackIndex\":2,\"stickerNumber\":4}"})");
  const GroupPartyInviteData invitation{.name = {}, .betAmount = 5000000000, .partyID = "p1.nakama1"};
  EXPECT_EQ(ToJson(invitation)["name"].ToJsonString(), "null");
  const ChatContent read = ChatContent::Read(ChatContent::Of(invitation).ToText());
  ASSERT_TRUE(read.Holds<GroupPartyInviteData>());
  EXPECT_FALSE(read.Holds<QString>());
  EXPECT_EQ(read.As<GroupPartyInviteData>().betAmount, 5000000000);
}

TEST(ChatContent, ReadsWhatTheServerNests) {
  const ChatContent levelUp = ChatContent::Read(R"({"DATA": {"level": "7"}, "TYPE": "GroupLevelUpData"})");
  ASSERT_TRUE(levelUp.Holds<GroupLevelUpData>());
  EXPECT_EQ(levelUp.As<GroupLevelUpData>().level, "7");
}

TEST(ChatContent, WhatCantBeReadFailsForItself) {
  for (const char* content : {"", "x", "{\"TYPE\":"}) EXPECT_THROW(ChatContent::Read(content), JsonError);
  EXPECT_FALSE(ChatContent::Read("{}").Holds<QString>());  // a removed message
  EXPECT_THROW(ChatContent::Read(R"({"TYPE":"String","DATA":"no JSON"})").As<QString>(), JsonError);
  EXPECT_THROW(ChatContent::Read(R"({"TYPE":"StickerChatDataType","DATA":"[]"})").As<StickerChatDataType>(),
               JsonError);
}
