/*
 * Checks signing in, losing the connection and renewing an ended session against the fake server.
 * Connect reports its outcome as a status, whereas a socket that breaks later is told through
 * ConnectionLost, whose reasons the fixture collects. Failing answers or limits are put in place
 * before the step that is to meet them.
 */
#include "model/ConnectionLoss.h"
#include "platform/DataFolder.h"
#include "realtime/RealtimeTest.h"

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;
using enum ConnectCompleteStatus;

struct NakamaConnectionTest : RealtimeTest {
  NakamaConnectionTest() {
    events->ConnectionLost.Add(&owner, [this](ConnectionLoss loss) { losses += loss; });
  }
  QObject owner;
  QList<ConnectionLoss> losses;
};

TEST_F(NakamaConnectionTest, SignsInOnceForAllWhoAskMeanwhile) {
  auto first = nakama->Connect("custom-id", "Tarnwick_42");
  // The second call shares the sign-in that is under way, and the third finds a connection, so one
  // question in all reaches the server.
  auto second = nakama->Connect("custom-id", "Tarnwick_42");
  EXPECT_EQ(QCoro::waitFor(std::move(second)), OK);
  EXPECT_EQ(QCoro::waitFor(std::move(first)), OK);
  EXPECT_EQ(Connect(), OK);
  EXPECT_EQ(server.asked.size(), 1);
  EXPECT_TRUE(nakama->IsConnected());
  EXPECT_FALSE(nakama->IsInConnecting());
  EXPECT_EQ(nakama->GetNakamaUserId(), "u42");
}

TEST_F(NakamaConnectionTest, ARefusalTellsOfABanOrNot) {
  // A message that is no JSON, or an unban_time of 0, gives an ordinary session error. A nonzero
  // time with all its fields means a ban; if fields are missing, or the JSON is no object, the
  // result is UnCaught_Error. The text in ban is time, user id and retry flag: "0 7 1" is time 0,
  // user 7, retry.
  const struct {
    const char* message;
    ConnectCompleteStatus status;
    QString ban;
  } cases[] = {
      {"Custom ID invalid, must be 6-128 bytes.", Session_Error, "0  0"},
      {"true story", Session_Error, "0  0"},
      {R"({"unban_time":0,"user_id":"7","retry_to_enter":true})", Session_Error, "0 7 1"},
      {R"({"unban_time":1797964725,"user_id":"7","retry_to_enter":false})", AccountBanned, "1797964725 7 0"},
      {R"({"unban_time":1797964725})", UnCaught_Error, "1797964725  0"},
      {"[1]", UnCaught_Error, "0  0"},
  };
  server.statuses["POST account/authenticate/custom"] = 403;
  for (const auto& refusal : cases) {
    // A fresh manager for each case, since a ban from the case before could otherwise show up in
    // the next comparison.
    const auto authorization = std::make_shared<AuthorizationManager>();
    ServiceLocator::Replace<AuthorizationManager>(authorization);
    server.answers["POST account/authenticate/custom"] = JsonObject{{"message", refusal.message}};
    EXPECT_EQ(Connect(), refusal.status) << refusal.message;
    const QString ban = QStringLiteral("%1 %2 %3")
                            .arg(authorization->UnbanTime)
                            .arg(authorization->UserID)
                            .arg(authorization->WouldEnterOnRetry);
    EXPECT_EQ(ban, refusal.ban) << refusal.message;
  }
}

TEST_F(NakamaConnectionTest, ALateConnectionIsGivenUp) {
  // With a limit below zero even an immediate connection comes too late.
  configuration->NakamaConnection.ConnectionDurationLimit = -1;
  EXPECT_EQ(Connect(), ConnectionDurationLimitTimeExceeded);
  EXPECT_FALSE(nakama->IsConnected());
  configuration->NakamaConnection.Host.clear();
  EXPECT_EQ(Connect(), Client_Error);
}

TEST_F(NakamaConnectionTest, ALostSocketTellsWhetherAnotherDeviceTookOver) {
  for (const char* teller : {"", "u42", "u7"}) {  // the server in both its ways, and another player
    ASSERT_EQ(Connect(), OK);
    const JsonObject notice{{"code", -7}, {"sender_id", teller}};
    server.Push("notifications", JsonObject{{"notifications", JsonArray{notice}}});
    server.socket->close();
    // The size before is read once, as the lambda is made, so each round waits for a loss of its
    // own. The last round also shows that an earlier notice doesn't count for a new connection.
    ASSERT_TRUE(Until([&, before = losses.size()] { return losses.size() > before; }));
  }
  EXPECT_THAT(losses, ElementsAre(ConnectionLoss::TakenOver, ConnectionLoss::TakenOver, ConnectionLoss::Cut));
}

TEST_F(NakamaConnectionTest, ASocketThatWasGivenUpIsHeardNoMore) {
  ASSERT_EQ(Connect(), OK);
  nakama->GiveUp();
  ASSERT_TRUE(Until([&] { return server.socket->state() == QAbstractSocket::UnconnectedState; }));
  // Gives a loss that is still queued the chance to arrive before the list is expected to be
  // empty.
  QCoreApplication::processEvents();
  EXPECT_THAT(losses, IsEmpty());
}

TEST_F(NakamaConnectionTest, TheSessionReachesNeitherTheLogNorTheSettingsInTheClear) {
  QStringList log;
  GlobalLogger::SetSink([&](auto, const QString& line) { log += line; });
  ASSERT_EQ(Connect(), OK);
  // The sink refers to the local log and has to go before the test ends.
  GlobalLogger::SetSink({});
  EXPECT_THAT(log.join('\n').toStdString(), Not(HasSubstr(server.Token().toStdString())));
  EXPECT_EQ(KeyValueStore::Instance().Get(Settings::NakamaSession), server.Token());
  KeyValueStore::Instance().Finish();
  QFile stored(DataFolder::Path() + "/settings.json");
  const QByteArray text = stored.open(QFile::ReadOnly) ? stored.readAll() : QByteArray();
  EXPECT_FALSE(text.contains("nakama.session"));
}

TEST_F(NakamaConnectionTest, AnEndedSessionIsRenewedOnTheWay) {
  ASSERT_EQ(Connect(), OK);
  server.sessionEnded = true;
  server.answers["GET user"] =
      JsonObject{{"users", JsonArray{JsonObject{{"id", "u7"}, {"username", "Tarnwick_7"}}}}};
  EXPECT_EQ(QCoro::waitFor(nakama->GetOtherUsersByUsername("Tarnwick_7")), "u7");
  // One sign-in is from Connect, the other from the question that met the ended session and was
  // answered all the same.
  EXPECT_EQ(server.Asked("POST account/authenticate/custom").size(), 2);
}

TEST_F(NakamaConnectionTest, AQuestionWithoutAnAnswerEnds) {
  ASSERT_EQ(Connect(), OK);
  server.answers["channel_message_remove"] = JsonNode();
  auto removal = nakama->DeleteChatChannelMessage("3.c1..", "m1");
  // Moves the game clock until the question runs out of time; the removal fails, but the
  // connection stays.
  GameClock::Instance().Advance(15);
  EXPECT_TRUE(Fails(std::move(removal)));
  EXPECT_TRUE(nakama->IsConnected());
}
