#include "realtime/RealtimeTest.h"

class AccountStorageTest : public RealtimeTest {
 protected:
  AccountStorageTest() {
    Connect();
    configuration->gemAdCooldown = 4;
    Time(R"("2026-12-22T18:00:00Z")");
  }
  void Time(const QString& payload) {
    server.answers["POST rpc/get_time"] = JsonObject{{"payload", payload}};
  }
  void Stored(const QString& value) {
    server.answers["POST storage"] =
        JsonObject{{"objects", JsonArray{JsonObject{{"key", "Session"}, {"value", value}}}}};
  }
  static QDateTime At(int hour) { return {QDate(2026, 12, 22), QTime(hour, 0), Qt::UTC}; }
  QDateTime NextGem() { return QCoro::waitFor(nakama->GetSessionData()).NextGemDate(); }
};

TEST_F(AccountStorageTest, TheNextGemWaitsAfterAnAdvertOnly) {
  EXPECT_EQ(NextGem(), At(18));  // the first is there at once
  ASSERT_EQ(server.Asked("PUT storage").size(), 1);
  Time(R"("2026-12-22T19:00:00Z")");
  QCoro::waitFor(nakama->SetSessionData(false));
  EXPECT_EQ(NextGem(), At(18));
  QCoro::waitFor(nakama->SetSessionData(true));
  EXPECT_EQ(NextGem(), At(23));
  account->NakamaSessionData->NextGemTime = "soon";
  QCoro::waitFor(nakama->SetSessionData(false));
  EXPECT_EQ(NextGem(), At(23));
}

TEST_F(AccountStorageTest, ReadsWhatWasStored) {
  Stored(R"({"NextGemTime": "2026-12-22T20:00:00Z"})");
  EXPECT_EQ(NextGem(), At(20));
  EXPECT_EQ(server.Asked("PUT storage").size(), 0);

  Stored(R"({"claimedBaleReward":true,"levelProgressionAndReward":{"3":false},"more":1})");
  const auto data = QCoro::waitFor(nakama->GetPersistentData());
  EXPECT_TRUE(data->ClaimedBaleReward);
  EXPECT_EQ(data->levelProgressionAndReward, (OrderedMap<int, bool>{{1, true}, {3, false}}));
}

TEST_F(AccountStorageTest, ALateAnswerDoesNotUndoWhatWasTakenMeanwhile) {
  Stored(R"({"claimedBaleReward":false})");
  auto reading = nakama->GetPersistentData();
  account->NakamaPersistentData.emplace().ClaimedBaleReward = true;
  EXPECT_TRUE(QCoro::waitFor(std::move(reading))->ClaimedBaleReward);
}

TEST_F(AccountStorageTest, AFailedWriteLeavesTheLastRecord) {
  NextGem();
  server.statuses["PUT storage"] = 500;
  EXPECT_TRUE(Fails(nakama->SetSessionData(true)));
  EXPECT_EQ(NextGem(), At(18));
}

TEST_F(AccountStorageTest, TheLastKnownTimeGoesOnWhenTheServerTellsNone) {
  configuration->SetServerTime(At(3).toSecsSinceEpoch());
  Time(R"({"time":1797964725})");
  EXPECT_EQ(QCoro::waitFor(nakama->GetServerTime()).toSecsSinceEpoch(), 1797964725);
  Time("soon");
  EXPECT_EQ(QCoro::waitFor(nakama->GetServerTime()).toSecsSinceEpoch(), At(3).toSecsSinceEpoch());
  server.statuses["POST rpc/get_time"] = 500;
  EXPECT_EQ(QCoro::waitFor(nakama->GetServerTime()).toSecsSinceEpoch(), At(3).toSecsSinceEpoch());
  EXPECT_EQ(QStringList(analytics->sent).filter("Investigate:get_time_failure_parse").size(), 1);
  EXPECT_EQ(QStringList(analytics->sent).filter("Investigate:get_time_failure_rpc").size(), 1);
}
