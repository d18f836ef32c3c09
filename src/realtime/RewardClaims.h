#pragma once

#include "model/Rewards.h"
#include "realtime/ServerRpcs.h"

// What a claim brought, in its order; a currency that has no name here is None. Each reward is reported as
// gained through `source` ("AD", "LoginReward"), unless that is empty.
QList<BasicReward> ClaimedRewards(const QList<RewardEntry>& entries, const QString& source);

// Rewards that the realtime server grants. An answer whose code is 0 never came.
class RewardClaims {
 public:
  using Claim = QCoro::Task<RpcAnswer<ClaimNakamaRewardResponse>>;

  explicit RewardClaims(NakamaConnection& connection) : connection(connection) {}

  Claim ClaimNakamaReward(QString claimType);  // the daily rewards: "login_streak" or "days_active"

  QCoro::Task<RpcAnswer<ClaimAdGemRewardResponse>> ClaimAdReward();
  Claim ClaimWelcomebackReward() { return ClaimReward(CustomRewardType::WelcomeBackReward); }
  Claim ClaimInstagramReward() { return ClaimReward(CustomRewardType::InstagramFollowReward); }
  Claim ClaimPhoneNumberLinkReward() { return ClaimReward(CustomRewardType::PhoneNumberLinkReward); }
  Claim ClaimBaleReward() { return ClaimReward(CustomRewardType::BaleFollowReward); }
  Claim ClaimRubikaReward() { return ClaimReward(CustomRewardType::RubikaFollowReward); }
  Claim ClaimGroupMonthlyLeaderboardReward(const QString& notificationId) {
    return ClaimReward(CustomRewardType::GroupMonthlyLeaderboardReward, "notification_id", notificationId);
  }
  Claim ClaimProgressPathReward(int level) {
    return ClaimReward(CustomRewardType::ProgressPath, "level", level);
  }
  Claim ClaimRollingOfferReward(CustomRewardType rollingOfferType, const QString& rollingOfferName) {
    return ClaimReward(rollingOfferType, "RollingOfferName", rollingOfferName);
  }
  QCoro::Task<RpcAnswer<NoRecord>> ClaimSpecialOfferReward();  // of the offer bought last

 private:
  Claim ClaimReward(CustomRewardType type, QString detailKey = {}, JsonNode detail = {});

  NakamaConnection& connection;
};
