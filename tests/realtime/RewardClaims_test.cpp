/*
 * Checks what NakamaManager sends when a reward is claimed and what it makes of the answer.
 * Answer() lays down a canned reply for a procedure, the claim runs to its end, and Payloads()
 * reads back what the server was asked. The last test covers how granted rewards are turned into a
 * list and reported to analytics.
 */
#include "realtime/RealtimeTest.h"

using testing::ElementsAre;

class RewardClaimsTest : public RealtimeTest {
 protected:
  RewardClaimsTest() { Connect(); }

  // The reply stays in place for each later call of the procedure until it is replaced. It travels
  // as text inside "payload", so it can be broken JSON while the response around it remains valid.
  void Answer(const char* id, const QString& answer) {
    server.answers[QStringLiteral("POST rpc/%1").arg(id)] = JsonObject{{"payload", answer}};
  }
  // What the procedures were asked, in order; each payload travels as one text.
  std::vector<std::string> Payloads(const char* id) const {
    std::vector<std::string> payloads;
    for (const JsonNode& body : server.Asked(QStringLiteral("POST rpc/%1").arg(id)))
      payloads.push_back(body.ToText().toStdString());
    return payloads;
  }
};

TEST_F(RewardClaimsTest, AnAnswerCountsOnlyWhenItCanBeRead) {
  // The code decides, not "success": 299 is accepted and 199 and 300 are refused, while the second
  // case passes with success false and its code given as text. A message that can't be parsed,
  // "{", turns even a sent 200 into 0.
  const struct {
    const char* answer;
    int code;
    int rewards;  // below 0: refused
  } cases[] = {
      {R"({"success":true,"code":299,"message":"[]"})", 299, 0},
      {R"({"success":false,"code":"200","message":"[{\"currency_name\":\"Gem\",\"amount\":3}]"})", 200, 1},
      {R"({"success":true,"code":300,"message":"[]"})", 300, -1},
      {R"({"success":true,"code":199,"message":"[]"})", 199, -1},
      {R"({"success":true,"code":200,"message":"{"})", 0, -1},
      {R"({"text":"success, code, message"})", 0, -1},
      {R"({"success":true})", 0, -1},
      {"<html>", 0, -1},
  };
  for (const auto& [text, code, rewards] : cases) {
    Answer("claim_nakama_reward", text);
    const auto answer = QCoro::waitFor(nakama->ClaimWelcomebackReward());
    EXPECT_EQ(answer.Code, code) << text;
    // Message is read only when the answer counts as true; -1 stands for a refusal, to tell it
    // from an accepted empty list.
    EXPECT_EQ(answer ? int(answer.Message->RewardEntries.size()) : -1, rewards) << text;
  }
  // An HTTP error also ends as code 0, the same as an unreadable answer, and doesn't throw.
  server.statuses["POST rpc/claim_nakama_reward"] = 500;
  EXPECT_EQ(QCoro::waitFor(nakama->ClaimWelcomebackReward()).Code, 0);
}

TEST_F(RewardClaimsTest, EachRewardIsNamedToTheServer) {
  QCoro::waitFor(nakama->ClaimAdReward());
  QCoro::waitFor(nakama->ClaimBaleReward());
  QCoro::waitFor(nakama->ClaimProgressPathReward(7));
  // The quote in the name must arrive escaped, as a\"b, or the payload would no longer be JSON.
  QCoro::waitFor(nakama->ClaimRollingOfferReward(CustomRewardType::WelcomeOffer, "a\"b"));
  QCoro::waitFor(nakama->ClaimGroupMonthlyLeaderboardReward("n1"));
  // Compared as exact text, so the order of members counts, and so does leaving out those a reward
  // doesn't need.
  EXPECT_THAT(Payloads("claim_nakama_reward"),
              ElementsAre(R"({"reward_type":0})", R"({"reward_type":10})", R"({"reward_type":5,"level":7})",
                          R"({"reward_type":7,"RollingOfferName":"a\"b"})",
                          R"({"reward_type":4,"notification_id":"n1"})"));
}

TEST_F(RewardClaimsTest, ADailyRewardTellsWhyItWasntGranted) {
  // Sets the answer before claiming and returns only the code. A refusal keeps its own code, 406,
  // and so differs from the 0 of an unreadable page.
  const auto claim = [&](const char* type, const QString& answer) {
    Answer("authoritative_claim_login_reward", answer);
    return QCoro::waitFor(nakama->ClaimNakamaReward(type)).Code;
  };
  EXPECT_EQ(claim("login_streak", R"({"success":true,"code":201,"message":"[]"})"), 201);
  EXPECT_EQ(claim("login_streak", R"({"success":false,"code":406,"message":"[]"})"), 406);
  EXPECT_EQ(claim("days_active", "<html>"), 0) << "nothing was said: it may have been granted";
  EXPECT_THAT(Payloads("authoritative_claim_login_reward"),
              ElementsAre(R"({"claim_type":"login_streak"})", R"({"claim_type":"login_streak"})",
                          R"({"claim_type":"days_active"})"));
}

TEST_F(RewardClaimsTest, WhatWasClaimedIsListedAndReported) {
  // Names are matched regardless of case here, "coin" giving Coin. "Gold" is no known currency and
  // gives None, yet it stays in the list and is reported, so three entries make three events.
  const auto rewards = ClaimedRewards({{"coin", 5, 0}, {"Sticker", 1, 7}, {"Gold", 2, 0}}, "LoginReward");
  ASSERT_EQ(rewards.size(), 3);
  EXPECT_EQ(rewards[0].bundleReward.bundleRewardType, CurrencyType::Coin);
  EXPECT_EQ(rewards[1].rewardIndex, 7);
  EXPECT_EQ(rewards[2].bundleReward.bundleRewardType, CurrencyType::None);
  EXPECT_EQ(analytics->sent.filter("LoginReward").size(), 3);
}
