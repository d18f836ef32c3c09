#include "model/EventBroker.h"
#include "realtime/RealtimeTest.h"

using testing::ElementsAre;
using testing::IsEmpty;

// Player 42 with friend 7, who is at a table, and friend 8, who is away.
class FriendsTest : public RealtimeTest {
 protected:
  FriendsTest() {
    server.answers["GET friend"] =
        JsonObject{{"friends", JsonArray{Entry("u7", "Tarnwick_7", 0), Entry("u8", "Tarnwick_8", 0),
                                         Entry("u0", "root", 0), Entry("u9", "Tarnwick_9", 2),
                                         Entry("u6", "Tarnwick_6", 3)}}};
    server.answers["status_follow"] =
        JsonObject{{"status", JsonObject{{"presences", JsonArray{Present("Tarnwick_7", "OnlineMatch")}}}}};
    events->OnFriendDictionaryChanged.Add(&life, [this](const QList<QString>& names) { changed += names; });
    events->DeleteDirectChat.Add(&life, [this](const QString& name) { closedChats += name; });
    Connect();
  }

  static JsonObject Entry(const QString& id, const QString& username, int state) {
    return {{"user", JsonObject{{"id", id}, {"username", username}, {"metadata", "{}"}}}, {"state", state}};
  }
  static JsonObject Present(const QString& username, const QString& status, const QString& session = "s1") {
    JsonObject presence = FakeRealtimeServer::Presence("", username);
    presence.Add("status", status);
    presence.Add("session_id", session);
    return presence;
  }
  FriendStatus StatusOf(const QString& username) {
    return nakama->mutualFriendsDictionary.At(username).status;
  }
  QStringList SentStatuses() const {
    QStringList sent;
    for (const JsonNode& status : server.Asked("status_update")) sent += status["status"].ToText();
    return sent;
  }

  QObject life;
  QList<QList<QString>> changed;
  QStringList closedChats;
};

TEST_F(FriendsTest, FollowsFriendsAndHearsWhatTheyDo) {
  QCoro::waitFor(nakama->FollowAllFriends());
  EXPECT_EQ(server.Asked("status_follow").last().ToJsonString(), R"({"user_ids":["u7","u8"]})");
  EXPECT_EQ(StatusOf("Tarnwick_7"), FriendStatus::OnlineMatch);
  EXPECT_EQ(StatusOf("Tarnwick_8"), FriendStatus::Offline);

  server.Push(
      "status_presence_event",
      JsonObject{{"joins", JsonArray{Present("Tarnwick_7", "Menu"), Present("Tarnwick_8", "dancing")}},
                 {"leaves", JsonArray{Present("Tarnwick_7", "OnlineMatch")}}});
  server.Push("status_presence_event", JsonObject{{"joins", JsonArray{Present("Tarnwick_5", "Menu")}}});
  Settle();
  EXPECT_EQ(StatusOf("Tarnwick_7"), FriendStatus::Menu);
  EXPECT_EQ(StatusOf("Tarnwick_8"), FriendStatus::Offline) << "what isn't known";
  EXPECT_THAT(changed,
              ElementsAre(ElementsAre("Tarnwick_7"), ElementsAre("Tarnwick_7", "Tarnwick_8"), IsEmpty()));
}

// Whoever changes his network comes with a new session, and the old one leaves when its silence is noticed.
TEST_F(FriendsTest, AFriendIsThereWhileOneOfHisSessionsIs) {
  QCoro::waitFor(nakama->FollowAllFriends());
  const auto push = [this](const char* change, const JsonObject& presence) {
    server.Push("status_presence_event", JsonObject{{change, JsonArray{presence}}});
    Settle();
    return StatusOf("Tarnwick_7");
  };
  EXPECT_EQ(push("joins", Present("Tarnwick_7", "Menu", "s2")), FriendStatus::Menu);
  EXPECT_EQ(push("leaves", Present("Tarnwick_7", "OnlineMatch", "s1")), FriendStatus::Menu);
  EXPECT_EQ(push("leaves", Present("Tarnwick_7", "Menu", "s2")), FriendStatus::Offline);
}

// A longer message would close the socket.
TEST_F(FriendsTest, ManyFriendsAreFollowedInPortions) {
  JsonArray friends;
  for (int i = 0; i < 120; ++i)
    friends.Add(Entry(QString::number(i).rightJustified(36, '0'), "Tarnwick_" + QString::number(i), 0));
  server.answers["GET friend"] = JsonObject{{"friends", friends}};
  QCoro::waitFor(nakama->FollowAllFriends());
  qsizetype followed = 0;
  for (const JsonNode& portion : server.Asked("status_follow"))
    followed += portion["user_ids"].Items().size();
  EXPECT_EQ(followed, 120);
  EXPECT_TRUE(nakama->IsConnected());
}

// Else nobody would see a player who came back.
TEST_F(FriendsTest, TellsTheOwnStatusOnceForEachConnection) {
  const auto tell = [this](const QString& status) { QCoro::waitFor(nakama->UpdateSelfStatus(status)); };
  tell("Menu");
  tell("Menu");
  server.answers["status_update"] = JsonObject{{"error", JsonObject{{"code", 3}, {"message", "no"}}}};
  tell("Matchmaking");
  server.answers.Remove("status_update");
  tell("Matchmaking");
  EXPECT_THAT(SentStatuses(), ElementsAre("Menu", "Matchmaking", "Matchmaking"));

  QCoro::waitFor(nakama->FollowAllFriends());
  nakama->ResetSocket();
  EXPECT_TRUE(Until([this] { return StatusOf("Tarnwick_7") == FriendStatus::Offline; })) << "nobody tells";
  tell("Offline");
  Connect();
  tell("Matchmaking");
  EXPECT_EQ(SentStatuses().size(), 4);
}

TEST_F(FriendsTest, AFullListAsksNobodyElse) {
  for (int i = 0; i < 99; ++i) nakama->mutualFriendsDictionary["Tarnwick_" + QString::number(i)] = {};
  EXPECT_TRUE(QCoro::waitFor(nakama->SendFriendRequest("u1")));
  nakama->mutualFriendsDictionary["Tarnwick_99"] = {};
  EXPECT_FALSE(QCoro::waitFor(nakama->SendFriendRequest("u2")));
  EXPECT_EQ(server.Asked("POST friend").size(), 1);
}

TEST_F(FriendsTest, TheChatGoesWithTheFriend) {
  QCoro::waitFor(nakama->FollowAllFriends());
  changed.clear();
  QCoro::waitFor(nakama->RemoveFriendByUsername("Tarnwick_7"));
  EXPECT_FALSE(nakama->mutualFriendsDictionary.Contains("Tarnwick_7"));
  QCoro::waitFor(nakama->RemoveFriendByUsername("Tarnwick_5"));  // who is none
  EXPECT_EQ(server.Asked("DELETE friend").size(), 1);
  EXPECT_EQ(server.Asked("POST rpc/send_custom_notification").size(), 1);
  EXPECT_THAT(changed, ElementsAre(ElementsAre("Tarnwick_7")));
  EXPECT_THAT(closedChats, ElementsAre("Tarnwick_7", "Tarnwick_5"));
}

TEST_F(FriendsTest, SuggestsSixOfThoseMetWhoAreNoFriends) {
  KeyValueStore::Instance().Delete(Settings::SuggestionsFriend);  // earlier tests met players too
  for (int id : {42, 7, 6, 5, 9, 4, 3, 2, 1}) {
    UserSmallData card;
    card.profileName = QString::number(id);
    nakama->AddSuggestionsFriend(QString::number(id), card);
  }
  UserSmallData newer;
  newer.profileName = "Ali";
  nakama->AddSuggestionsFriend("5", newer);
  EXPECT_THAT(nakama->LoadSuggestionsFriendDictionary().Keys(), ElementsAre("7", "6", "5", "9", "4", "3"));

  const auto suggested = QCoro::waitFor(nakama->GetFriendSuggestionDictionary());
  EXPECT_THAT(suggested.Keys(), ElementsAre("6", "5", "4", "3")) << "blocked players stay";
  EXPECT_EQ(suggested.Get("5").profileName, "Ali");
  EXPECT_FALSE(nakama->TryRemoveSuggestionsFriend("42"));
}
