/*
 * Takes a guest through registration, sign-in and token refresh against the fixture's server, then
 * checks which requests arrived, what the callbacks were told and what was reported or stored.
 * Each test registers first, then changes one condition, such as the clock, the tokens, the stored
 * account or the server's next answer, and looks at what follows. Answers come while the event
 * loop runs, so a test has to wait with Until or Pass before it reads a result. The server's list
 * of seen requests outlives StartServices, so a count includes earlier requests unless the test
 * clears the list.
 */
#include <gmock/gmock.h>

#include "backend/requests/Matches.h"
#include "backend/requests/Profile.h"
#include "platform/SafeFile.h"
#include "platform/Settings.h"
#include "services/analytics/FirebaseInit.h"
#include "tests/backend/BackendFixture.h"

// A token that ends at a given time; nobody checks who signed it.
static QString TokenUntil(qint64 seconds) {
  // The claims are the middle one of three parts divided by dots. Only exp is given, in seconds
  // since 1970.
  const QByteArray claims = "{\"exp\":" + QByteArray::number(seconds) + "}";
  return "e30." + QString::fromLatin1(claims.toBase64(QByteArray::Base64UrlEncoding)) + ".x";
}

struct SessionTest : BackendFixture {
  const qint64 serverTime = 1'800'000'000;

  // The device's clock is three hours ahead of the server.
  void Hold(int refreshSeconds, int accessSeconds) {
    // Both lengths count from the server's time. By the device's clock, 10800 seconds ahead, a
    // token with 1260 seconds left would seem to have ended 9540 seconds ago.
    GameClock::Instance().SetUtcNow(QDateTime::fromSecsSinceEpoch(serverTime + 3 * 3600, Qt::UTC));
    Find<GameConfigurationManager>()->SetServerTime(serverTime);
    Find<AuthorizationManager>()->SetRefreshToken(TokenUntil(serverTime + refreshSeconds));
    Find<AuthorizationManager>()->SetAccessToken(TokenUntil(serverTime + accessSeconds));
  }
  SignedIn SignIn() {
    SignedIn result;
    Find<AuthenticationManager>()->AuthenticateUserBasedOnAccountData(false, result.Note());
    // The callback comes later and fills the local result, so the wait belongs before the return.
    Until([&] { return result.calls > 0; });
    return result;
  }
};

TEST_F(SessionTest, TheServersClockDecidesWhetherATokenIsRefreshed) {
  ASSERT_TRUE(RegisterGuest());
  Hold(86400, 1260);
  EXPECT_TRUE(SignIn().success);
  EXPECT_EQ(server.CountSeen("api/player/token/refresh/"), 0);

  // The limit lies between the two cases: 1260 seconds left are enough, 1200 are not. By the
  // device's clock the first case would have needed a refresh already.
  Hold(86400, 1200);
  SignIn();
  EXPECT_EQ(server.CountSeen("api/player/token/refresh/"), 1);
}

TEST_F(SessionTest, RequestsWaitForATokenAndEachIsAnsweredOnce) {
  ASSERT_TRUE(RegisterGuest());
  // Both tokens ended one second into 1970, so the requests below are held back.
  Find<AuthorizationManager>()->SetRefreshToken(TokenUntil(1));
  Find<AuthorizationManager>()->SetAccessToken(TokenUntil(1));
  server.seen.clear();

  const auto profile = Ask<GetPlayerProfileRequest>();
  // Asks the same as the request still waiting. It is turned down with status 0, but only once the
  // event loop runs.
  const auto again = Ask<GetPlayerProfileRequest>();
  const auto matches = Ask<GetMatchListRequest>();
  EXPECT_EQ(again->calls, 0) << "refused within its own call";
  Pass(0.1);
  EXPECT_TRUE(server.seen.isEmpty());
  EXPECT_EQ(again->calls, 1);
  EXPECT_EQ(again->status, 0);

  EXPECT_TRUE(SignIn().success);
  EXPECT_EQ(server.CountSeen("api/player/signin/guest/"), 1);
  Find<AuthorizationManager>()->TryCallingBounededRequests();
  ASSERT_TRUE(Until([&] { return profile->calls && matches->calls; }));
  EXPECT_EQ(profile->status, 200);
  // The shorter path also covers the sign-in's, so a count of 2 leaves room for just one profile.
  EXPECT_EQ(server.CountSeen("api/player/"), 2) << "the sign-in and one profile";
  EXPECT_EQ(server.CountSeen("v1/api/match/type/"), 1);
  EXPECT_EQ(profile->calls + again->calls + matches->calls, 3);
}

TEST_F(SessionTest, ARefusedRefreshTokenLeadsToANewSignIn) {
  ASSERT_TRUE(RegisterGuest());
  // One second left on the access token calls for a refresh, though the refresh token claims to
  // last a day.
  Hold(86400, 1);
  EXPECT_TRUE(SignIn().success);  // the server has never seen this token
  EXPECT_EQ(server.CountSeen("api/player/signin/guest/"), 1);

  Hold(86400, 1);
  // A server in trouble is not a refusal: status 500 ends this sign-in with an error instead of a
  // success by way of the guest's sign-in.
  server.Disturb("api/player/token/refresh/", {.status = 500});
  EXPECT_EQ(SignIn().error, TarnwickErrorType::AuthenticationFailAccessTokenExpire);
}

TEST_F(SessionTest, ASecondSignInJoinsTheRunningOne) {
  ASSERT_TRUE(RegisterGuest());
  SignedIn first, second;
  server.seen.clear();
  Find<AuthenticationManager>()->AuthenticateUserBasedOnAccountData(true, first.Note());
  Find<AuthenticationManager>()->AuthenticateUserBasedOnAccountData(true, second.Note());
  // Only the second callback is awaited, so first.success also shows that the first caller was
  // answered by then.
  Until([&] { return second.calls > 0; });
  EXPECT_TRUE(first.success && second.success);
  EXPECT_EQ(server.CountSeen("api/player/signin/guest/"), 1);
}

TEST_F(SessionTest, ANewPlayerIsReportedAndSignsUpOnce) {
  FirebaseInit::isInitialized = true;
  ASSERT_TRUE(RegisterGuest());
  EXPECT_EQ(analytics->sent.filter("first_open").size(), 1);
  EXPECT_EQ(analytics->sent.filter("InitialWallet").size(), 2);

  // Starts the services again on what is stored. The one sign-up counted below is that of
  // RegisterGuest.
  StartServices();
  EXPECT_TRUE(Find<AuthenticationManager>()->CheckAuthentication());
  EXPECT_TRUE(SignIn().success);
  EXPECT_EQ(server.CountSeen("api/player/signup/guest/"), 1);
}

TEST_F(SessionTest, AReinstalledGameFindsItsAccount) {
  ASSERT_TRUE(RegisterGuest());
  const QString id = Find<AccountManager>()->Id();
  KeyValueStore::Instance().Delete(Settings::AccountData);
  StartServices();
  analytics->sent.clear();
  ASSERT_TRUE(RegisterGuest());
  EXPECT_EQ(Find<AccountManager>()->Id(), id);
  EXPECT_EQ(analytics->sent.filter("AccountGuestRecovered").size(), 1);
  EXPECT_TRUE(analytics->sent.filter("first_open").isEmpty());
}

TEST_F(SessionTest, AFailedSignInStoresNothingAndSaysWhy) {
  ASSERT_TRUE(RegisterGuest());
  const QString token = Find<AuthorizationManager>()->AccessToken();
  server.Disturb("api/player/signin/guest/", {.status = 403});
  SignedIn result;
  Find<AuthenticationManager>()->AuthenticateUserBasedOnAccountData(true, result.Note());
  Until([&] { return result.calls > 0; });
  EXPECT_EQ(result.error, TarnwickErrorType::AuthenticationForGuestUserFail);
  EXPECT_EQ(Find<AuthorizationManager>()->AccessToken(), token);
}

TEST_F(SessionTest, NoSecretIsLoggedOrStoredInTheClear) {
  QString log;
  GlobalLogger::Level = LogLevel::Log;
  GlobalLogger::SetSink([&](auto, const QString& line) { log += line + u'\n'; });
  ASSERT_TRUE(RegisterGuest());
  SignedIn result;
  Find<AuthenticationManager>()->AuthenticateUserBasedOnAccountData(true, result.Note());
  Until([&] { return result.calls > 0; });
  StartServices();
  KeyValueStore::Instance().Finish();
  // The sink writes to a local string, so it has to go before the test ends.
  GlobalLogger::SetSink({});

  QByteArray stored;
  for (const QString& name : Files()) stored += SafeFile::Read(PathOf(name)).value_or(QByteArray());
  for (const QString& secret :
       {Find<AccountManager>()->PasswordToken(), Find<AuthorizationManager>()->AccessToken(),
        Find<AuthorizationManager>()->RefreshToken(), build->guestPassword}) {
    // Every text contains the empty one, so an empty secret would fail the two checks below for
    // the wrong reason.
    ASSERT_FALSE(secret.isEmpty());
    EXPECT_FALSE(log.contains(secret)) << secret.toStdString();
    EXPECT_FALSE(stored.contains(secret.toUtf8())) << secret.toStdString();
  }
}
