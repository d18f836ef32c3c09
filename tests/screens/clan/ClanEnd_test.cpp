#include "realtime/SecondPlayer.h"
#include "screens/clan/GroupPage.h"
#include "tests/app/OnlineFixture.h"

// The player is in a clan whose leader tells that it ends, and ends it a moment later.
struct ClanEndTest : OnlineFixture {
  server::Realtime& realtime = server.realtime();
  SecondPlayer leader{server.Port(), "Tarnwick_9001"};
  const RowsModel* toasts = coordinator.property("toasts").value<RowsModel*>();
  QString clan;

  void Found() {
    const JsonObject wishes{{"name", "Owls"}, {"open", true}, {"avatar_url", "2"}, {"max_count", 30}};
    clan = realtime.clans.Found(leader.session.UserId, wishes).record.Id;
    realtime.groups.Enlist(Realtime()->GetNakamaUserId(), clan, GroupMemberStatus::Member);
    QCoro::waitFor(Realtime()->HasGroup());
    ASSERT_TRUE(Until([this] { return toasts->rowCount() == 0; }));
  }
  void Announce() {
    leader.Rpc("send_group_notification", JsonObject{{"group_id", clan},
                                                     {"subject", "Group Deleted"},
                                                     {"content", JsonObject{{"body", JsonNode()}}},
                                                     {"code", 66},
                                                     {"sender_id", leader.session.UserId},
                                                     {"persistent", true}});
  }
  void End() { QCoro::waitFor(leader.client.DeleteGroupAsync(leader.session, clan)); }
};

TEST_F(ClanEndTest, IsToldOnceHoweverTheNewsAndTheEndCross) {
  for (const double between : {0., 0.02, 0.06, 0.5, 3.}) {
    Found();
    if (between == 0.5) server.Disturb("v2/user/", {.status = 503, .times = 2});
    Announce();
    Pass(between);
    End();
    EXPECT_TRUE(Until([&] { return toasts->rowCount() > 0; }, 8)) << between;
    EXPECT_FALSE(Realtime()->group) << between;
    QCoro::waitFor(Realtime()->RevalidateNotifications());
    Pass(2);
    EXPECT_EQ(toasts->rowCount(), 1) << between;
  }
}

TEST_F(ClanEndTest, IsToldLaterWhereTheServerDidNotAnswer) {
  Found();
  server.Disturb("v2/user/", {.status = 503, .times = 1000});
  Announce();
  End();
  Pass(15);
  EXPECT_EQ(toasts->rowCount(), 0);
  server.Calm();
  QCoro::waitFor(Realtime()->RevalidateNotifications());
  EXPECT_EQ(toasts->rowCount(), 1);
}

// What the player writes comes back into his line, until it is known that the clan stays.
TEST_F(ClanEndTest, NothingIsWrittenIntoAClanThatIsAboutToGo) {
  Found();
  GroupPage page;
  page.OnShown();
  GroupChatPresenter& chat = page.groupChatSection.groupChatPresenter;
  ASSERT_TRUE(Until([&] { return chat.isLoaded.value(); }));
  const auto write = [&] {
    chat.line.text = "hello";
    chat.line.OnChatButton();
    return Until([&] { return chat.history.messages.size() > 0; }, 1);
  };
  Announce();
  ASSERT_TRUE(Until([] { return !Realtime()->MayWrite(); }));
  EXPECT_FALSE(write());
  EXPECT_EQ(chat.line.text.value(), "hello");
  EXPECT_EQ(QCoro::waitFor(Realtime()->SendDonationRequest("I", "1")), 0);
  EXPECT_EQ(server.CountSeen("v2/rpc/group_request_donation"), 0);

  ASSERT_TRUE(Until([] { return Realtime()->MayWrite(); }));
  EXPECT_TRUE(write());
  EXPECT_EQ(toasts->rowCount(), 0);
}

// The server has no members for a clan that is gone, and no complaint either.
TEST_F(ClanEndTest, IsToldThoughTheClanGoesBetweenTwoQuestions) {
  Found();
  const QString members = "v2/group/" + clan + "/user";
  server.Disturb(members, {.status = 200, .body = "{}", .times = 1});
  Announce();
  ASSERT_TRUE(Until([&] { return server.CountSeen(members) > 0; }));
  End();
  EXPECT_TRUE(Until([&] { return toasts->rowCount() > 0; }, 8));
  EXPECT_FALSE(Realtime()->group);
}
