/*
 * Checks how a player's public record is read from his metadata and how the own one is written
 * back. The reading tests give UserRecords a RealtimeUser made by hand. The others let
 * NakamaManager talk to the fake server, with HaveAccount() supplying the users it finds, and then
 * look at the requests the server noted.
 */
#include "realtime/RealtimeTest.h"

using testing::ElementsAre;

class UserRecordsTest : public RealtimeTest {
 protected:
  UserRecordsTest() {
    account->SetId("42");
    account->userModel->profileName = "Own";
    // An unusual number, looked for again in the published metadata.
    account->statisticsData.gamesPlayed = 99;
    Connect();
  }
  static RealtimeUser Player(const QString& metadata) {
    RealtimeUser user;
    user.Username = "Tarnwick_7";
    user.Metadata = metadata;
    return user;
  }
  // "Tarnwick_420" comes first and begins with the wanted name, so taking the first user or
  // comparing only the beginning would yield "x" instead of "u42".
  void HaveAccount(const QString& metadata) {
    server.answers["GET user"] = JsonObject{
        {"users", JsonArray{JsonObject{{"id", "x"}, {"username", "Tarnwick_420"}},
                            JsonObject{{"id", "u42"}, {"username", "Tarnwick_42"}, {"metadata", metadata}}}}};
  }
};

// Another player's card can be of any shape, and never becomes one's own.
TEST_F(UserRecordsTest, ReadsWhatAPlayerPublishedAndPlaceholdersForTheRest) {
  const auto card = [](const QString& metadata) {
    return UserRecords::ExtractSmallDataFromUser(Player(metadata));
  };
  // A number sent as text is read as well: "7" gives frame 7. The frame 0 below is raised to 1.
  EXPECT_EQ(card(R"({"user_small_data":{"profileName":"Ali","level":"7","currentFrame":"7"}})").currentFrame,
            7);
  EXPECT_EQ(card(R"({"user_small_data":{"profileName":"Ali","currentFrame":0}})").currentFrame, 1);
  // One unreadable member spoils the whole card: in the last case the name "Ali" is fine, but a
  // level that is an object still leads to the placeholder. The placeholder carries the user's own
  // name, so the card still tells whose it is.
  for (const char* broken : {"", "{}", "[1]", "no", R"({"user_small_data":[]})",
                             R"({"user_small_data":{"profileName":"Ali","level":{}}})"}) {
    EXPECT_EQ(card(broken), UserRecords::PlaceholderCard("Tarnwick_7")) << broken;
    EXPECT_EQ(UserRecords::ExtractUserStatisticsDataFromUser(Player(broken)), UserStatisticsData()) << broken;
    EXPECT_EQ(UserRecords::ExtractDonationStatisticsFromUser(Player(broken)).allDonations, 0) << broken;
  }
  // The monthly count lies one level deeper, under "value", and comes as text, while the total is
  // a plain number.
  const auto donations = UserRecords::ExtractDonationStatisticsFromUser(
      Player(R"({"donation_statistics":{"monthly_group_donations":{"value":"12"},"all_donations":40}})"));
  EXPECT_EQ(donations.monthlyClanDonations, 12);
  EXPECT_EQ(donations.allDonations, 40);
}

// The server adds his donations when there are any.
TEST_F(UserRecordsTest, ANewPlayersRecordIsNoFault) {
  QStringList lines;
  // The sink writes into a local list, so it is taken away again before the check and before the
  // list goes out of scope.
  GlobalLogger::SetSink([&](GlobalLogger::Channel, const QString& line) { lines += line; });
  EXPECT_EQ(UserRecords::ExtractDonationStatisticsFromUser(Player("{}")).allDonations, 0);
  GlobalLogger::SetSink({});
  EXPECT_THAT(lines, testing::IsEmpty());
}

TEST_F(UserRecordsTest, PublishesTheOwnCardBesideWhatTheServerWrote) {
  // The server's record holds one part that must survive, the donations, and an old card of level
  // 1 that must be replaced.
  HaveAccount(R"({"donation_statistics":{"all_donations":40},"user_small_data":{"level":1}})");
  UserSmallData card = account->userModel->GetUserSmallData();
  card.level = 5;  // the backend doesn't answer
  // Publishes directly; the profile event below must lead to a second publication by itself.
  // Nothing returns a task for that one, so the test waits until the server has counted two
  // requests.
  QCoro::waitFor(nakama->UpdateUserSmallData(card, account->statisticsData));

  events->CallProfileChanged();
  ASSERT_TRUE(Until([&] { return server.Asked("POST rpc/update_user_metadata").size() == 2; }));

  const QList<JsonNode> calls = server.Asked("POST rpc/update_user_metadata");
  // The procedure's payload is JSON packed as text and has to be unwrapped before its members can
  // be read.
  const JsonNode payload = calls.first().Unwrapped();
  EXPECT_THAT(payload.Members().Keys(), ElementsAre("user_id", "target_username", "metadata"));
  EXPECT_EQ(payload["target_username"].ToText(), "Tarnwick_42");
  const JsonNode metadata = payload["metadata"];
  // The 40 donations were never passed to the update, so they can only come from the record read
  // beforehand.
  EXPECT_EQ(metadata["donation_statistics"]["all_donations"].ToInt(), 40);
  EXPECT_EQ(FromJson<UserSmallData>(metadata["user_small_data"]), card);
  EXPECT_EQ(metadata["user_statistics_data"]["gamesPlayed"].ToInt(), 99);
}

TEST_F(UserRecordsTest, FindsPlayersByTheirExactName) {
  HaveAccount("{}");
  EXPECT_EQ(QCoro::waitFor(nakama->GetOtherUsersByUsername("Tarnwick_42")), "u42");
  // The fake server returns the same two users whatever is asked, so it is the client that turns
  // down a name differing only in case, and the result is empty.
  EXPECT_EQ(QCoro::waitFor(nakama->GetOtherUsersByUsername("tarnwick_42")), "");
}

TEST_F(UserRecordsTest, RenamesTheAccountOnlyWhenItHasAnotherName) {
  int cached = 0;
  QObject life;
  events->NakamaAccountCached.Add(&life, [&] { ++cached; });
  server.answers["GET account"] =
      JsonObject{{"user", JsonObject{{"username", "Tarnwick_42"}, {"create_time", "2026-01-02T03:04:05Z"}}}};
  // The name already matches, so nothing is renamed and the result is false, but the creation date
  // is still taken from the answer.
  EXPECT_FALSE(QCoro::waitFor(nakama->TryUpdateNakamaUser("Tarnwick_42")));
  EXPECT_EQ(account->AccountCreationTime.date(), QDate(2026, 1, 2));
  EXPECT_TRUE(QCoro::waitFor(nakama->TryUpdateNakamaUser("Tarnwick_43")));
  // Once for each call, renamed or not.
  EXPECT_EQ(cached, 2);
  // The first PUT already carries the new name, which shows that the call with the unchanged name
  // sent none.
  EXPECT_EQ(server.Asked("PUT account").first()["username"].ToText(), "Tarnwick_43");
}
