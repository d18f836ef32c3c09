#include <gmock/gmock.h>

#include <QTcpSocket>

#include "backend/requests/Boosters.h"
#include "backend/requests/ClanCosts.h"
#include "backend/requests/Matches.h"
#include "backend/requests/Profile.h"
#include "backend/session/AuthorizationManager.h"
#include "platform/Guarded.h"
#include "realtime/client/NakamaClient.h"
#include "realtime/client/RealtimeError.h"
#include "tests/backend/BackendFixture.h"

// What becomes of a request when something happens on its way: how often the server sees it, what it costs,
// and what the caller is told.
struct RequestLifeTest : BackendFixture {
  struct Told {
    int calls = 0;
    int status = 0;
  };
  using Question = std::function<void(std::shared_ptr<Told>)>;

  void SetUp() override {
    ASSERT_TRUE(RegisterGuest());
    player = server.backend().accounts.Numbered(Find<AccountManager>()->Id().toInt());
    player->wallet["Coin"] = 1'000'000;
    client.RenewSession = [this](const QString&) { return SignInAtRealtime(); };
  }

  template <class R, class... Args>
  static Question Asking(Args... args) {
    return [=](const std::shared_ptr<Told>& told) {
      const auto tell = [told](int status) {
        ++told->calls;
        told->status = status;
      };
      Send(
          std::make_shared<R>(args...), [tell](auto&) { tell(200); }, tell);
    };
  }
  QCoro::Task<NakamaSession> SignInAtRealtime() {
    return client.AuthenticateCustomAsync(player->velmoraId, QStringLiteral("Tarnwick_%1").arg(player->id),
                                          true);
  }
  QCoro::Task<> Claim(std::shared_ptr<Told> told) {
    player->claimed["welcome back"] = 0;
    try {
      const NakamaSession session = co_await SignInAtRealtime();
      co_await client.RpcAsync(session, "claim_nakama_reward", R"({"reward_type":1})");
      told->status = 200;
    } catch (const RealtimeError& error) {
      told->status = error.httpStatus;
    }
    ++told->calls;
  }

  void CutConnections() {
    for (QTcpSocket* socket : server.findChildren<QTcpSocket*>()) socket->abort();
  }

  PlayerAccount* player = nullptr;
  NakamaClient client{"http", "127.0.0.1", server.Port(), "defaultkey"};
};

TEST_F(RequestLifeTest, NothingIsPaidTwice) {
  const struct {
    const char* path;
    Question ask;
    bool isRead;
  } questions[]{
      {"api/player/active_boosters/", Asking<GetActiveBoostersRequest>(), true},
      {"api/player/live_reaction/", Asking<LiveReactionRequest>("1"), false},
      {"api/player/create_clan/", Asking<GroupCostRequest>(GroupCost::Create), false},
      {"v2/rpc/", [this](auto told) { Launch("claim", Claim(told)); }, false},
  };
  struct Course {
    int status;
    int seen;  // by the server
    int done;
    bool operator==(const Course&) const = default;
  };
  constexpr int untilCut = 300;  // milliseconds in which the answer is held back
  const struct {
    const char* name;
    LocalServer::Disturbance trouble;
    Course course;
    Course ofRead;
  } troubles[]{
      {"none", {}, {200, 1, 1}, {200, 1, 0}},
      {"cut after the work", {.delay = untilCut}, {0, 1, 1}, {200, 2, 0}},
      {"token refused", {.status = 401}, {200, 2, 1}, {200, 2, 0}},
      {"token refused twice", {.status = 401, .times = 2}, {401, 2, 0}, {401, 2, 0}},
      {"out of service", {.status = 503, .body = "<html>"}, {503, 1, 0}, {503, 1, 0}},
      {"moved to nowhere", {.status = 302}, {302, 1, 0}, {0, 1, 0}},
  };
  for (const auto& question : questions) {
    qint64 price = 0;
    for (const auto& [name, trouble, course, ofRead] : troubles) {
      server.Calm();
      server.seen.clear();
      if (trouble.status || trouble.delay) server.Disturb(question.path, trouble);
      const qint64 before = player->wallet["Coin"];
      const auto told = std::make_shared<Told>();
      question.ask(told);
      if (trouble.delay) {
        Until([&] { return server.CountSeen(question.path) > 0; });
        CutConnections();
      }
      Until([&] { return told->calls > 0; });
      Pass(0.1);
      const qint64 paid = before - player->wallet["Coin"];
      if (price == 0) price = paid;
      const Course seen{told->status, server.CountSeen(question.path), price ? int(paid / price) : 0};
      EXPECT_EQ(seen, question.isRead ? ofRead : course)
          << question.path << ", " << name << ": " << seen.status << ", seen " << seen.seen << ", done "
          << seen.done;
      EXPECT_EQ(told->calls, 1) << question.path << ", " << name;
    }
  }
}

TEST_F(RequestLifeTest, ManyRefusedRequestsRenewTheTokenOnce) {
  server.Disturb("api/player/active_boosters/", {.status = 401, .times = 15});
  server.Disturb("api/player/active_boosters/", {.status = 401, .delay = 200});  // after the renewal
  QList<std::shared_ptr<Told>> all;
  for (int i = 0; i < 16; ++i) {
    all.append(std::make_shared<Told>());
    Asking<GetActiveBoostersRequest>()(all.last());
  }
  EXPECT_TRUE(
      Until([&] { return std::ranges::all_of(all, [](auto& told) { return told->status == 200; }); }));
  EXPECT_EQ(server.CountSeen("api/player/token/refresh/"), 1);
}

TEST_F(RequestLifeTest, AWrongCodeIsNoRefusedToken) {
  const QString token = Find<AuthorizationManager>()->AccessToken();
  server.Disturb("api/player/user_mobile/verify/", {.status = 401});
  EXPECT_EQ((Await<VerifyPhoneNumberRequest>("0912", "1"))->status, 401);
  EXPECT_EQ(Find<AuthorizationManager>()->AccessToken(), token);
}

TEST_F(RequestLifeTest, WaitingForATokenHasAnEnd) {
  const auto ask = [&] {
    Find<AuthorizationManager>()->SetAccessToken("");
    const auto told = std::make_shared<Told>();
    Asking<GroupCostRequest>(GroupCost::Create)(told);
    return told;
  };
  const auto refused = ask();
  server.Disturb("api/player/token/refresh/", {.status = 500});
  Find<AuthenticationManager>()->AuthenticateUserBasedOnAccountData(false, {});
  EXPECT_TRUE(Until([&] { return refused->calls > 0; }, 5)) << "when the sign-in fails";

  const auto forgotten = ask();
  Pass(99);
  EXPECT_EQ(forgotten->calls, 0);
  Pass(2);
  EXPECT_EQ(forgotten->calls, 1);
  Find<AuthenticationManager>()->AuthenticateUserBasedOnAccountData(false, {});
  Pass(1);
  EXPECT_EQ(server.CountSeen("api/player/create_clan/"), 0) << "a purchase, long after it was given up";
  EXPECT_EQ(refused->calls + forgotten->calls, 2);
}

TEST_F(RequestLifeTest, WhatWasAskedForOneAccountReachesNoOther) {
  const auto account = Find<AccountManager>();
  const auto authorization = Find<AuthorizationManager>();
  server.Disturb("api/player/", {.delay = 100, .times = 2});
  const auto profile = Ask<GetPlayerProfileRequest>();
  SignedIn signIn;
  Find<AuthenticationManager>()->AuthenticateUserBasedOnAccountData(true, signIn.Note());
  ASSERT_TRUE(Until([&] { return server.seen.size() >= 3; }));
  authorization->SetAccessToken("");
  const auto purchase = std::make_shared<Told>();
  Asking<GroupCostRequest>(GroupCost::Create)(purchase);

  account->SetId("1002");  // somebody else signs in
  authorization->SetAccessToken("of 1002");
  authorization->TryCallingBounededRequests();
  EXPECT_TRUE(Until([&] { return profile->calls && signIn.calls && purchase->calls; }));
  EXPECT_EQ(profile->status, 0);
  EXPECT_FALSE(signIn.success);
  EXPECT_EQ(purchase->status, 0);
  EXPECT_EQ(account->Id(), "1002");
  EXPECT_EQ(authorization->AccessToken(), "of 1002");
  EXPECT_EQ(server.CountSeen("api/player/create_clan/"), 0);
}
