#include "realtime/RealtimeTest.h"

class ClanDonationsTest : public RealtimeTest {
 protected:
  ClanDonationsTest() {
    Answer("user_get_donation_records", 200,
           R"({"donation":{"donation_main":{"cooldown":0,"main_reroll_max_count":5,"main_reroll_count":3},
               "donation_request":{"message_id":"own request","request_reroll_count":2}}})");
    Connect();
    events->DonationRecordsUpdated.Add(&owner, [this] { ++updates; });
    RealtimeGroup clan;
    clan.Id = "c1";
    nakama->Adopt(clan);
  }
  void Answer(const char* id, int code, const QString& message = "") {
    const JsonObject reply{{"success", code == 200}, {"code", code}, {"message", message}};
    server.answers[QStringLiteral("POST rpc/%1").arg(id)] = JsonObject{{"payload", reply.ToJsonString()}};
  }

  const qint64 now = GameClock::Instance().UtcNow().toSecsSinceEpoch();
  QObject owner;
  int updates = 0;
};

TEST_F(ClanDonationsTest, ANewRequestStartsTheWaitAtOnceAndThenShowsTheServersRecords) {
  Answer("group_request_donation", 200, QString::number(now + 500));
  nakama->MainDonationStack = {0, "old request", 5, 4, true, 5};
  nakama->CashOutAvailableSeen = true;

  EXPECT_EQ(QCoro::waitFor(nakama->SendDonationRequest("Ali", "42")), 200);
  EXPECT_EQ(server.Asked("POST rpc/group_request_donation").value(0).ToText(),
            R"({"channel_id":"3.c1..","display_name":"Ali","id":"42"})");
  EXPECT_FALSE(nakama->CashOutAvailableSeen);
  EXPECT_FALSE(nakama->RerollDonationAvailable());
  EXPECT_EQ(nakama->GetCooldownExpirationDate(), now + 500);
  EXPECT_FALSE(nakama->ActiveRequestAvailible());
  EXPECT_EQ(nakama->GetMaxRerollCount(), 5);

  ASSERT_TRUE(Until([&] { return updates == 1; }));
  EXPECT_EQ(nakama->GetActiveRequestMessageId(), "own request");
  EXPECT_TRUE(nakama->CashOutAvailable());
  EXPECT_FALSE(nakama->IsRequestMaxFilled());
}

TEST_F(ClanDonationsTest, WhatTheServerRefusesOrNeverAnswersChangesNothing) {
  nakama->MainDonationStack = {now, "own request", 5, 4, true, 5};
  const auto expectUnchanged = [&](int status) {
    EXPECT_EQ(QCoro::waitFor(nakama->SendDonationRequest("Ali", "42")), status);
    EXPECT_EQ(QCoro::waitFor(nakama->SendDonateRequest("m1")), status);
    EXPECT_EQ(QCoro::waitFor(nakama->CashOutDonationRequest()), status);
    EXPECT_EQ(QCoro::waitFor(nakama->UseDonationReroll()), status);
    Settle();
    EXPECT_EQ(updates, 0);
    EXPECT_EQ(nakama->GetCurrentRerollCount(), 4);
    EXPECT_TRUE(nakama->IsRequestMaxFilled());
    EXPECT_TRUE(nakama->RerollDonationAvailable());  // its second has come
  };
  for (const char* id : {"group_request_donation", "group_donate", "user_cash_out", "group_use_reroll"})
    Answer(id, 406);
  expectUnchanged(406);
  server.answers.Clear();
  expectUnchanged(0);
  Answer("group_request_donation", 200, R"("soon")");
  EXPECT_EQ(QCoro::waitFor(nakama->SendDonationRequest("Ali", "42")), 0);
  EXPECT_EQ(nakama->GetCurrentRerollCount(), 4);

  nakama->ResetGroup();  // and nothing is sent for a clan that isn't there
  Answer("group_donate", 200);
  EXPECT_EQ(QCoro::waitFor(nakama->SendDonateRequest("m1")), 0);
}

TEST_F(ClanDonationsTest, RecordsThatAreRefusedAreForgottenAndLostOnesKept) {
  QCoro::waitFor(nakama->GetDonationRecords());
  server.statuses["POST rpc/user_get_donation_records"] = 500;
  QCoro::waitFor(nakama->GetDonationRecords());
  EXPECT_EQ(nakama->GetCurrentRerollCount(), 3);
  server.statuses.Clear();
  Answer("user_get_donation_records", 500);
  QCoro::waitFor(nakama->GetDonationRecords());
  EXPECT_EQ(nakama->GetCurrentRerollCount(), 0);
  EXPECT_EQ(nakama->GetMaxRerollCount(), 1);
  EXPECT_FALSE(nakama->ActiveRequestAvailible());
  EXPECT_EQ(updates, 3);
}

TEST_F(ClanDonationsTest, ACashOutReportsWhatIsHeldAfterwards) {
  Answer("user_cash_out", 200);
  EXPECT_EQ(QCoro::waitFor(nakama->CashOutDonationRequest()), 200);
  ASSERT_TRUE(Until([&] { return updates == 1; }));
  EXPECT_THAT(
      analytics->sent.last().toStdString(),
      testing::StartsWith(R"(Resource TokenReroll {"flow":"source","amount":"3","itemType":"Donation")"));
}

TEST_F(ClanDonationsTest, WhatIsGivenShowsAtOnce) {
  nakama->MainDonationStack.ActiveRequestMessageId = "own request";
  const auto edit = [this](const char* clan, const char* message, int code = 1) {
    server.Push("channel_message", JsonObject{{"group_id", clan}, {"message_id", message}, {"code", code}});
    Settle();
  };
  edit("c1", "another's");
  edit("c9", "own request");
  edit("c1", "own request", 0);
  EXPECT_EQ(server.Asked("POST rpc/user_get_donation_records").size(), 0);

  nakama->isClanChatOpen = true;
  edit("c1", "own request");
  EXPECT_TRUE(Until([&] { return updates == 1; }));
  EXPECT_TRUE(nakama->CashOutAvailableSeen);
}
