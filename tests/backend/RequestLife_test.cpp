/*
 * Sends reads, purchases and a realtime claim while the server refuses, delays or drops them, and
 * compares three things: the status the caller gets, the times the server saw the request and the
 * coins that moved. Asking() and Claim() write the outcome into a shared Told, which the tests
 * poll while events run. The two long courses are written once in the base fixture and run over
 * plain HTTP and, through a proxy, over HTTP/2. A read may be sent again after a broken
 * connection; a purchase may not, since the server may already have done its work.
 */
#include <gmock/gmock.h>

#include <QNetworkAccessManager>
#include <QTcpSocket>

#include "backend/requests/Boosters.h"
#include "backend/requests/ClanCosts.h"
#include "backend/requests/Matches.h"
#include "backend/requests/Profile.h"
#include "backend/session/AuthorizationManager.h"
#include "platform/Download.h"
#include "platform/Guarded.h"
#include "realtime/client/NakamaClient.h"
#include "realtime/client/RealtimeError.h"
#include "tests/backend/BackendFixture.h"
#include "tests/backend/TlsProxy.h"

// What becomes of a request when something happens on its way: how often the server sees it, what it costs,
// and what the caller is told.
struct RequestLifeTest : BackendFixture {
  // calls shows whether the caller was told exactly once. A status of 0 stands for an end without
  // an HTTP answer.
  struct Told {
    int calls = 0;
    int status = 0;
  };
  using Question = std::function<void(std::shared_ptr<Told>)>;

  void SetUp() override {
    ASSERT_TRUE(RegisterGuest());
    player = server.backend().accounts.Numbered(Find<AccountManager>()->Id().toInt());
    // Enough for all purchases of a test, so none is refused for lack of coins.
    player->wallet["Coin"] = 1'000'000;
    client.RenewSession = [this](const QString&) { return SignInAtRealtime(); };
  }

  // Makes a question that can be put many times: the arguments are copied into it, and each call
  // builds a new request. The success callback carries no status, so 200 is filled in for it; the
  // failure callback passes its own.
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
  // told is taken by value because the coroutine outlives the call that started it. calls goes up
  // last, so whoever waits for it finds the status already set.
  QCoro::Task<> Claim(std::shared_ptr<Told> told) {
    // Makes the reward claimable again, as the same player claims it once for each trouble.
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
    // abort() closes at once and drops what is still unsent, so the client gets no rest of an
    // answer.
    for (QTcpSocket* socket : entrance->findChildren<QTcpSocket*>()) socket->abort();
  }
  // The read must stay first: both courses take the first path for the read and the others for
  // requests that move coins. The same beginnings are used to disturb requests and to count them.
  QList<std::pair<const char*, Question>> Questions() {  // by what their paths begin with
    return {{"api/player/active_boosters/", Asking<GetActiveBoostersRequest>()},
            {"api/player/live_reaction/", Asking<LiveReactionRequest>("1")},
            {"api/player/create_clan/", Asking<GroupCostRequest>(GroupCost::Create)},
            {"v2/rpc/", [this](auto told) { Launch("claim", Claim(told)); }}};
  }
  void PayUnderTrouble();
  void AskAfterAPause();

  QObject* entrance = &server;  // of the connections
  PlayerAccount* player = nullptr;
  NakamaClient client{"http", "127.0.0.1", server.Port(), "defaultkey"};
};

// As the real servers are reached.
struct RequestLifeOverHttp2Test : RequestLifeTest {
  std::unique_ptr<TlsProxy> proxy;

  void SetUp() override {
    if (TlsProxy::Program().isEmpty()) GTEST_SKIP() << "nghttpx isn't installed";
    proxy = std::make_unique<TlsProxy>(server.Port());
    entrance = proxy.get();
    build->stageURL = QStringLiteral("https://127.0.0.1:%1/").arg(proxy->serverPort());
    // The services are started again after the address has changed, so that they go through the
    // proxy.
    StartServices();
    // This must come before the base SetUp(), which sets RenewSession on the client; a later
    // assignment would lose it.
    client = {"https", "127.0.0.1", proxy->serverPort(), "defaultkey"};
    const std::unique_ptr<QNetworkReply> reply(Download::Network()->get(QNetworkRequest(build->stageURL)));
    ASSERT_TRUE(Until([&] { return reply->isFinished(); }));
    // Without this check the tests could fall back to HTTP/1.1 and pass without having tried
    // HTTP/2.
    ASSERT_TRUE(reply->attribute(QNetworkRequest::Http2WasUsedAttribute).toBool());
    RequestLifeTest::SetUp();
  }
};

void RequestLifeTest::PayUnderTrouble() {
  struct Course {
    int status;
    int seen;  // by the server
    int done;
    bool operator==(const Course&) const = default;
  };
  constexpr int untilCut = 300;  // milliseconds in which the answer is held back
  // course is expected of requests that move coins, ofRead of the read. In "cut after the work" a
  // purchase is done once and reported as 0, while the read is sent a second time and succeeds. A
  // token refused once leads to a second sending, refused twice to 401.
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
  for (const auto& [path, ask] : Questions()) {
    // This compares pointers, not text, and relies on both coming from the one literal in
    // Questions().
    const bool isRead = path == Questions().first().first;
    // The undisturbed first row sets the price, so "none" has to stay at the top. Later rows
    // divide by it: paying twice the price would give 2. A reward makes both numbers negative and
    // still gives 1, and for a read the price stays 0 and nothing is divided.
    qint64 price = 0;
    for (const auto& [name, trouble, course, ofRead] : troubles) {
      server.Calm();
      server.seen.clear();
      if (trouble.status || trouble.delay) server.Disturb(path, trouble);
      const qint64 before = player->wallet["Coin"];
      const auto told = std::make_shared<Told>();
      ask(told);
      if (trouble.delay) {
        // The cut waits until the server has the request, so it falls between the work and the
        // held-back answer.
        Until([&] { return server.CountSeen(path) > 0; });
        CutConnections();
      }
      Until([&] { return told->calls > 0; });
      // Leaves time for a second callback or a late second payment to show.
      Pass(0.1);
      const qint64 paid = before - player->wallet["Coin"];
      if (price == 0) price = paid;
      const Course seen{told->status, server.CountSeen(path), price ? int(paid / price) : 0};
      EXPECT_EQ(seen, isRead ? ofRead : course)
          << path << ", " << name << ": " << seen.status << ", seen " << seen.seen << ", done " << seen.done;
      EXPECT_EQ(told->calls, 1) << path << ", " << name;
    }
  }
}

// The server closes a connection that nobody uses, just as the next request goes out.
void RequestLifeTest::AskAfterAPause() {
  for (const auto& [path, ask] : Questions()) {
    const bool isRead = path == Questions().first().first;
    const qint64 before = player->wallet["Coin"];
    CutConnections();
    const auto told = std::make_shared<Told>();
    ask(told);
    ASSERT_TRUE(Until([&] { return told->calls > 0; }));
    // A read has to succeed. A purchase may fail, but only if no coins moved, and success may only
    // be told if they did.
    EXPECT_EQ(told->status == 200, isRead || player->wallet["Coin"] != before) << path;
  }
}

TEST_F(RequestLifeTest, NothingIsPaidTwice) {
  PayUnderTrouble();
}
TEST_F(RequestLifeOverHttp2Test, NothingIsPaidTwice) {
  PayUnderTrouble();
}
TEST_F(RequestLifeTest, AClosedConnectionIsOpenedAnew) {
  AskAfterAPause();
}
TEST_F(RequestLifeOverHttp2Test, AClosedConnectionIsOpenedAnew) {
  AskAfterAPause();
}

TEST_F(RequestLifeTest, ManyRefusedRequestsRenewTheTokenOnce) {
  // Fifteen quick refusals and one late one make sixteen, one for each request below. The late one
  // arrives when the token is already new and must not set off a second renewal.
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
  // The 401 is about the code, so it goes to the caller and the token stays.
  EXPECT_EQ(Find<AuthorizationManager>()->AccessToken(), token);
}

TEST_F(RequestLifeTest, WaitingForATokenHasAnEnd) {
  const auto ask = [&] {
    // Without an access token the request waits instead of being sent.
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
  // The wait ends by itself between 99 and 101, with no sign-in to end it.
  Pass(99);
  EXPECT_EQ(forgotten->calls, 0);
  Pass(2);
  EXPECT_EQ(forgotten->calls, 1);
  Find<AuthenticationManager>()->AuthenticateUserBasedOnAccountData(false, {});
  Pass(1);
  EXPECT_EQ(server.CountSeen("api/player/create_clan/"), 0) << "a purchase, long after it was given up";
  // One call for each request: the later sign-in must not tell either of them again.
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
  // Two answers are still held back; without a token the purchase joins them as a request that
  // waits to be sent.
  authorization->SetAccessToken("");
  const auto purchase = std::make_shared<Told>();
  Asking<GroupCostRequest>(GroupCost::Create)(purchase);

  account->SetId("1002");  // somebody else signs in
  authorization->SetAccessToken("of 1002");
  // Releases the waiting requests under the new account. The purchase belongs to the former one,
  // so it ends with 0 and isn't sent.
  authorization->TryCallingBounededRequests();
  EXPECT_TRUE(Until([&] { return profile->calls && signIn.calls && purchase->calls; }));
  EXPECT_EQ(profile->status, 0);
  EXPECT_FALSE(signIn.success);
  EXPECT_EQ(purchase->status, 0);
  // The late sign-in answer must not overwrite the new account's id or token.
  EXPECT_EQ(account->Id(), "1002");
  EXPECT_EQ(authorization->AccessToken(), "of 1002");
  EXPECT_EQ(server.CountSeen("api/player/create_clan/"), 0);
}
