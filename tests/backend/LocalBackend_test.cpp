#include <gmock/gmock.h>

#include "backend/requests/Authentication.h"
#include "backend/requests/Codes.h"
#include "backend/requests/RewardLists.h"
#include "tests/backend/BackendFixture.h"

// The game's requests at the backend that it is played against at home.
struct LocalBackendTest : BackendFixture {
  void SetUp() override { ASSERT_TRUE(RegisterGuest()); }

  PlayerAccount& Player() {
    return *server.backend().accounts.Numbered(Find<AccountManager>()->Id().toInt());
  }
  int Post(const QString& path, const char* body) {
    const QString token = "Bearer " + Accounts::Token(Player(), "access", 60);
    return server.backend().routes.Handle({"POST", server.Address() + path, body, token}).status;
  }
};

TEST_F(LocalBackendTest, WhatIsWronglyWrittenOrAnothersIsRefused) {
  server.backend().accounts.Create("another");  // 1002
  const struct {
    const char* path;
    const char* body;
    int status;
  } cases[] = {
      {"api/player/1001/update/", R"({"avatar": {"current": "1"}})", 200},
      {"api/player/1001/update/", R"({"avatar": {"current": 1}})", 400},
      {"api/player/1001/update/", R"({"avatar": {"current": "2"}})", 403},
      {"api/player/1002/update/", R"({"avatar": {"current": "1"}})", 403},
      {"api/player/1002/change/profile_name/", R"({"profile_name": "x"})", 403},
      {"api/player/set_cosmetic/", R"({"cosmetic_id": 10401})", 200},
      {"api/player/set_cosmetic/", R"({"cosmetic_id": 10402})", 403},
      {"api/player/set_cosmetic/", R"({"cosmetic_id": "10401"})", 400},
      {"api/player/purchase_with_out_cash/", "{}", 400},
      {"api/player/purchase_with_out_cash/", R"({"shop_package": 405})", 403},  // it isn't for sale
      {"api/match/x/leave/", R"({"player_uuid": "another"})", 403},
      {"api/player/signin/guest/", R"({"velmora_id": "velmora-1001", "password": "guessed", "device_id": "",
                                       "market": 1, "current_bundle": 1, "current_version": ""})",
       401},
      {"api/player/signup/guest/", R"({"device_id": "new", "password": "guessed", "market": 1,
                                       "current_bundle": 1, "current_version": ""})",
       403},
  };
  for (const auto& each : cases) EXPECT_EQ(Post(each.path, each.body), each.status) << each.path << each.body;
}

TEST_F(LocalBackendTest, AGiftCodeIsGoodOnce) {
  const auto gift = Await<GiftCodeRequest>("LUDO");
  ASSERT_EQ(gift->status, 200);
  EXPECT_EQ(gift->answer->rewards.size(), 1);
  EXPECT_EQ(Player().wallet["Coin"], 2500);
  EXPECT_EQ(Await<GiftCodeRequest>("LUDO")->status, 400);
  EXPECT_EQ(Await<GiftCodeRequest>("nonsense")->status, 404);
}

TEST_F(LocalBackendTest, ItsListsCanBeRead) {
  EXPECT_EQ(Await<GetCustomRewardListRequest>()->status, 200);
  const auto path = Await<GetProgressionRewardListRequest>();
  ASSERT_EQ(path->status, 200);
  EXPECT_TRUE(path->answer->progressionRewards.Contains(75));
}

// Each refusal has its own status, which the popups turn into words.
TEST_F(LocalBackendTest, CodesLinkAnAddressAndSignInWithIt) {
  const QString number = "09120000000";
  const auto sms = PhoneNumberOtpMode::SMS;
  const auto wait = [](double seconds) { Clock().Advance(seconds); };
  const auto code = [&] { return server.backend().signIn.codes.Of(number); };
  Clock().SetUtcNow(QDateTime::currentDateTimeUtc());
  EXPECT_EQ(Await<LinkPhoneNumberRequest>(number, sms)->status, 200);
  EXPECT_EQ(Await<LinkPhoneNumberRequest>(number, sms)->status, 429);
  EXPECT_EQ(Await<VerifyPhoneNumberRequest>(number, "0")->status, 401);
  EXPECT_EQ(Await<VerifyPhoneNumberRequest>(number, code())->status, 200);
  EXPECT_EQ(Player().phone, number);
  wait(60);
  EXPECT_EQ(Await<LinkPhoneNumberRequest>(number, sms)->status, 409);

  EXPECT_EQ(Await<ResendPhoneNumberOtpRequest>(number, sms)->status, 200);
  EXPECT_EQ(Await<VerifyPhoneNumberLoginRequest>("0", number)->status, 403);
  const auto signedIn = Await<VerifyPhoneNumberLoginRequest>(code(), number);
  ASSERT_EQ(signedIn->status, 200);
  EXPECT_EQ(signedIn->answer->user.velmoraNumericId, Find<AccountManager>()->Id());
  wait(60);
  EXPECT_EQ(Await<ResendPhoneNumberOtpRequest>(number, sms)->status, 200);
  wait(700);
  EXPECT_EQ(Await<VerifyPhoneNumberLoginRequest>(code(), number)->status, 422);
  EXPECT_EQ(Await<ResendPhoneNumberOtpRequest>("0913", sms)->status, 200);
  EXPECT_EQ(Await<VerifyPhoneNumberLoginRequest>(server.backend().signIn.codes.Of("0913"), "0913")->status,
            404);
}
