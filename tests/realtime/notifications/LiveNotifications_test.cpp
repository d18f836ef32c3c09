#include "realtime/notifications/NotificationTest.h"
#include "realtime/notifications/ShownNotification.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

class LiveNotificationsTest : public NotificationTest {
 protected:
  LiveNotificationsTest() {
    events->ReceivedNotification.Add(&owner, [this] { ++told; });
    nakama->mutualFriendsDictionary["Tarnwick_7"].Friend.User.Id = "u7";
  }
  ~LiveNotificationsTest() override {
    ClientCoordinator::Instance().CloseAllPanels();
    GlobalVariables::gamePlatform = GamePlatform::None;
  }
  void Arrive(int code, const QString& content, const QString& id = "n1") {
    server.Push("notifications", JsonObject{{"notifications", JsonArray{Notification(id, code, content)}}});
    Settle();
  }

  QObject owner;
  int told = 0;
};

struct OnlineMatch : Panel {
  bool IsMatch() const override { return true; }
};

}  // namespace

TEST_F(LiveNotificationsTest, LeaveTheServerOnceHandled) {
  const struct {
    int code;
    QString content;
    bool isDeleted;
    bool isTold = true;
  } cases[] = {{-8, "{}", true},
               {-1, "{}", true, false},
               {0, "{}", true},
               {1, R"({"calculation_unix_date":5})", true},
               {68, "{}", true},
               {80, R"({"Markets":[]})", false},
               {100, Invitation("p1"), false},
               {100, "{}", false, false},  // can't be read
               {67, "{", false, false},
               {300, R"({"rank":"4"})", false},
               {999, "{}", true}};
  for (const auto& [code, content, isDeleted, isTold] : cases) {
    const int deletions = int(Deleted().size());
    told = 0;
    Arrive(code, content);
    EXPECT_TRUE(Until([&] { return Deleted().size() == deletions + isDeleted && told == isTold; })) << code;
  }
  EXPECT_EQ(server.Asked("channel_join").size(), 1);  // the chat that code -1 tells of
}

TEST_F(LiveNotificationsTest, OnlyNewerRewardsCount) {
  account->statisticsData.gamesPlayed = 1;
  const auto rewards = [](int date, int track) {
    return QStringLiteral(R"({"calculation_unix_date":%1,"login_streak_reward_track":%2,"next_gem_time":9,)"
                          R"("eligible_login_streak":true})")
        .arg(date)
        .arg(track);
  };
  Arrive(4, R"({"next_gem_time":7,"calculation_unix_date":99})");
  for (const auto& [date, track] : {std::pair(10, 1), {10, 2}, {12, 3}, {11, 4}})
    Arrive(1, rewards(date, track));
  EXPECT_THAT(flows->opened, ElementsAre("daily 1", "daily 3"));
  EXPECT_EQ(account->NakamaRewardRecords->NextGemTime, 7);
}

// They name nobody or, on some servers, the player himself.
TEST_F(LiveNotificationsTest, OnlyTheOperatorsTellOfRewards) {
  int date = 0;
  for (const auto& [teller, counts] : {std::pair("u7", false), {"", true}, {"u42", true}}) {
    JsonObject notice =
        Notification(teller, 1, QStringLiteral(R"({"calculation_unix_date":%1})").arg(++date));
    notice["sender_id"] = teller;
    server.Push("notifications", JsonObject{{"notifications", JsonArray{notice}}});
    Settle();
    const auto& held = account->NakamaRewardRecords;
    EXPECT_EQ(held && held->CalculationUnixDate == date, counts) << teller;
  }
}

TEST_F(LiveNotificationsTest, OnlyTheFriendEndsTheFriendship) {
  QStringList ended;
  events->DeleteDirectChat.Add(&owner, [&](const QString& username) { ended += username; });
  nakama->mutualFriendsDictionary["Tarnwick_8"].Friend.User.Id = "u8";
  Arrive(200, R"({"sender_small_data":{"velmoraNumericId":"8"}})");  // says player 7
  Arrive(200, R"({"sender_small_data":{"velmoraNumericId":"9"}})");
  EXPECT_EQ(nakama->mutualFriendsDictionary.Size(), 2);
  Arrive(200, R"({"sender_small_data":{"velmoraNumericId":"7","profileName":"Ali"}})");
  EXPECT_EQ(nakama->mutualFriendsDictionary.Keys(), QStringList("Tarnwick_8"));
  EXPECT_THAT(ended, ElementsAre("Tarnwick_7"));
  EXPECT_THAT(Toasts(), ElementsAre("Ali removed you from their friends"));
}

TEST_F(LiveNotificationsTest, ALaterInvitationReplacesTheFirst) {
  Arrive(100, Invitation("p1"));
  Arrive(100, Invitation("p2"));
  EXPECT_EQ(nakama->receivedPartyInviteDictionary.Size(), 1);
  const PartyInviteData invitation = nakama->receivedPartyInviteDictionary.Get("n1");
  EXPECT_EQ(invitation.partyId, "p2");
  EXPECT_EQ(invitation.arena, Arena_Type(3));
  EXPECT_EQ(invitation.arenaId, 12);
  EXPECT_EQ(Toasts().value(0), "Ali invited you to a game");
}

TEST_F(LiveNotificationsTest, AMatchIsNotDisturbed) {
  ClientCoordinator::Instance().OpenPanel<OnlineMatch>(false);
  GlobalVariables::gamePlatform = GamePlatform::Online;
  Arrive(-2, R"({"username":"Tarnwick_7"})");
  Arrive(100, Invitation("p1"));
  Arrive(200, R"({"sender_small_data":{"velmoraNumericId":"7"}})");
  EXPECT_THAT(Toasts(), IsEmpty());
  EXPECT_TRUE(nakama->mutualFriendsDictionary.IsEmpty());
  Arrive(300, R"({"rank":2})");
  EXPECT_THAT(Toasts(), ElementsAre("Your clan came second in the monthly ranking. Collect your reward."));
}

TEST_F(LiveNotificationsTest, DonationsWaitForTheHomeScreen) {
  const QString result = R"({"max":5,"fill":1,"donators":[{"small_data":{},"count":1}]})";
  flows->isHomeUp = false;
  Arrive(2, result);
  EXPECT_THAT(Deleted(), IsEmpty());
  flows->isHomeUp = true;
  Arrive(2, result);
  Arrive(2, R"({"max":5,"fill":0,"donators":[]})");
  EXPECT_TRUE(Until([&] { return Deleted().size() == 2; }));
  EXPECT_THAT(flows->opened, ElementsAre("donations 1/5 of 1"));
}

TEST_F(LiveNotificationsTest, WhatCannotBeShownStaysStored) {
  bool isTried = false;
  events->NotificationToShow.Add(&owner, [&](ShownNotification&) {
    isTried = true;
    throw std::runtime_error("no window");
  });
  Arrive(-2, R"({"username":"Tarnwick_7"})", "request");
  EXPECT_TRUE(Until([&] { return isTried; }));
  Settle();
  EXPECT_THAT(Deleted(), IsEmpty());
  EXPECT_EQ(told, 0);
}

TEST_F(LiveNotificationsTest, NobodyInvitesInAFriendsName) {
  nakama->mutualFriendsDictionary["Tarnwick_8"].Friend.User.Id = "u8";
  const JsonObject forged = Notification(
      "forged", 100,
      R"({"party_id":"p1","sender_small_data":{"velmoraNumericId":"8"},"arena_type":3,"bet_amount":5,"arena_id":12})");
  server.Push("notifications", JsonObject{{"notifications", JsonArray{forged}}});
  Settle();
  server.answers["GET notification"] = JsonObject{{"notifications", JsonArray{forged}}};
  QCoro::waitFor(nakama->FetchPartyInviteNotifications(100));
  EXPECT_TRUE(nakama->receivedPartyInviteDictionary.IsEmpty());
  EXPECT_THAT(Toasts(), IsEmpty());
}
