/*
 * Signs the real client in at a LocalServer and checks the connection itself: presence, the server
 * key, the size limit of a message and stored session data. Each test connects by itself, so it
 * can change the configuration first. What the server knows is read directly from its objects,
 * after waiting where it follows a moment later.
 */
#include "localserver/LocalServer.h"

#include "realtime/RealtimeTest.h"

// The same player at the server that the game is played against at home.
class LocalServerTest : public RealtimeTest {
 protected:
  LocalServerTest() {
    configuration->NakamaConnection = {"http", "127.0.0.1", local.Port(), "defaultkey", 30000};
  }

  LocalServer local;
};

TEST_F(LocalServerTest, SignsInAndIsSeenOnline) {
  EXPECT_EQ(Connect(), ConnectCompleteStatus::OK);
  const server::Users& users = local.realtime().users;
  ASSERT_TRUE(Until([&] { return users.Named("Tarnwick_42") && users.Named("Tarnwick_42")->Online; }));
  EXPECT_EQ(users.Named("Tarnwick_42")->Id, nakama->GetNakamaUserId());

  local.realtime().hub.Of(nakama->GetNakamaUserId())->Cut();
  // Both ends have to notice the cut before the client may connect again.
  EXPECT_TRUE(Until([&] { return !nakama->IsConnected() && !users.Named("Tarnwick_42")->Online; }));
  EXPECT_EQ(Connect(), ConnectCompleteStatus::OK);
}

TEST_F(LocalServerTest, RefusesAWrongServerKey) {
  configuration->NakamaConnection.ServerKey = "another";
  EXPECT_EQ(Connect(), ConnectCompleteStatus::Session_Error);
}

// So the client sends none.
TEST_F(LocalServerTest, ALargeMessageClosesTheSocket) {
  const auto filled = [](int size) {  // around it stand {"ping":{"x":""}}
    // Those surrounding characters number 17, so a size of 4096 means 4079 times x.
    return JsonObject{{"x", QString(size - 17, 'x')}};
  };
  Connect();
  nakama->Socket()->Tell("ping", filled(4096));
  // The client refuses before anything is sent, so its connection survives.
  EXPECT_THROW(nakama->Socket()->Tell("ping", filled(4097)), RealtimeError);
  Settle();
  EXPECT_TRUE(nakama->IsConnected());

  // A plain socket goes around the client's own check and lets the server show its limit.
  QWebSocket another;
  another.open(nakama->Client()->SocketUrl(nakama->Session(), true, "en"));
  ASSERT_TRUE(Until([&] { return another.isValid(); }));
  another.sendTextMessage(JsonObject{{"ping", filled(4097)}}.ToJsonString());
  EXPECT_TRUE(Until([&] { return !another.isValid(); }));
}

TEST_F(LocalServerTest, KeepsWhatThePlayerStores) {
  Connect();
  QCoro::waitFor(nakama->SetSessionData(true));
  const QString stored = account->NakamaSessionData->NextGemTime;
  // With the local copy gone, the time can come from the server alone.
  account->NakamaSessionData.reset();
  EXPECT_EQ(QCoro::waitFor(nakama->GetSessionData()).NextGemTime, stored);
}
