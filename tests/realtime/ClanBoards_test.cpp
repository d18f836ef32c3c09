#include "realtime/RealtimeTest.h"

class ClanBoardsTest : public RealtimeTest {
 protected:
  const QString monthly = "GET leaderboard/group_leaderboard_monthly";

  ClanBoardsTest() {
    Connect();
    server.answers["channel_join"] = JsonObject{{"channel", JsonObject{{"id", "3.c1.."}}}};
  }
  static JsonObject Record(const char* clan, const char* rank, const JsonObject& metadata) {
    return {{"owner_id", clan},
            {"rank", rank},
            {"score", "900"},
            {"metadata", metadata.ToJsonString()},
            {"expiry_time", "2026-12-31T00:00:00Z"}};
  }
  void EnterClan() {
    const JsonObject membership{{"group", JsonObject{{"id", "c1"}}}, {"state", 2}};
    server.answers["GET user/u42/group"] = JsonObject{{"user_groups", JsonArray{membership}}};
  }
  auto Read(LeaderboardType type = LeaderboardType::ClansMonthly) {
    return QCoro::waitFor(nakama->GetGroupLeaderboard(type));
  }
};

TEST_F(ClanBoardsTest, TheBoardShowsTheClansAndTheOwnPlace) {
  EXPECT_FALSE(Read());  // nobody is on it
  const JsonObject wolves{
      {"name", "Wolves"}, {"avatar_url", "7"}, {"group_level_info", JsonObject{{"level", 4}}}};
  server.answers[monthly] =
      JsonObject{{"records", JsonArray{Record("c9", "1", {}), Record("c2", "2", wolves)}}};
  auto board = Read();
  ASSERT_TRUE(board);
  ASSERT_EQ(board->Records.size(), 1);  // without the one that can't be read
  EXPECT_EQ(board->Records.first().Name, "Wolves");
  EXPECT_EQ(board->Records.first().Rank, "2");
  EXPECT_EQ(board->Records.first().Level, "4");
  EXPECT_EQ(board->Records.first().AvatarUrl, 7);
  EXPECT_EQ(board->selfRank, "-");
  EXPECT_EQ(board->selfScore, "0");
  EXPECT_EQ(board->expireyTime, QDateTime(QDate(2026, 12, 31), QTime(0, 0), Qt::UTC));

  EnterClan();
  server.answers[monthly + "/owner/c1"] = JsonObject{{"records", JsonArray{Record("c1", "31", {})}}};
  board = Read();
  EXPECT_EQ(board->selfRank, "31");
  EXPECT_EQ(board->selfScore, "900");

  server.statuses[monthly] = 500;
  EXPECT_FALSE(Read());
  EXPECT_EQ(Read(LeaderboardType::ClansWeekly)->selfRank, "31");  // what was read last
}

TEST_F(ClanBoardsTest, AClanMessageIsNewUntilItWasSeen) {
  const auto hasNew = [&] { return QCoro::waitFor(nakama->CheckForNotSeenGroupChatChannelMessage()); };
  EXPECT_FALSE(hasNew());
  EnterClan();
  QCoro::waitFor(nakama->HasGroup());
  EXPECT_FALSE(hasNew());  // an empty chat
  const JsonObject message{{"message_id", "m1"}, {"content", "{}"}, {"username", "Tarnwick_7"}};
  server.answers["GET channel/3.c1.."] = JsonObject{{"messages", JsonArray{message}}};
  EXPECT_TRUE(hasNew());
  nakama->SetLastSeenGroupChatChannelMessageId("m1");
  EXPECT_FALSE(hasNew());
  nakama->SetLastSeenGroupChatChannelMessageId({});
  EXPECT_TRUE(hasNew());
}
