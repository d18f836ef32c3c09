#include "realtime/RewardClaims.h"

#include "model/AccountManager.h"

QCoro::Task<ClaimNakamaRewardResponse> RewardClaims::ClaimNakamaReward(QString claimType) {
  const JsonObject payload{{"claim_type", claimType}};
  const auto answer = co_await Call(connection, ClaimLoginRewardRpc, payload);
  if (!answer) {
    LogRefusal("Claim daily login reward", answer.Code);
    co_return ClaimNakamaRewardResponse();
  }
  ClaimNakamaRewardResponse reward = *answer.Message;
  reward.ResponseCode = 200;
  co_return reward;
}

QCoro::Task<RpcAnswer<ClaimAdGemRewardResponse>> RewardClaims::ClaimAdReward() {
  const JsonObject payload{{"reward_type", int(CustomRewardType::AdReward)}};
  co_return co_await Call(connection, ClaimAdGemRewardRpc, payload);
}

QCoro::Task<RpcAnswer<NoRecord>> RewardClaims::ClaimSpecialOfferReward() {
  const auto account = Account();
  const NakamaPersistentData data = account->NakamaPersistentData.value_or(NakamaPersistentData());
  const JsonObject payload{{"SpecialOfferName", data.LastPurchasedSpecialOfferTimeBased}};
  co_return co_await Call(connection, ClaimSpecialOfferRpc, payload);
}

RewardClaims::Claim RewardClaims::ClaimReward(CustomRewardType type, QString detailKey, JsonNode detail) {
  JsonObject payload{{"reward_type", int(type)}};
  if (!detailKey.isNull()) payload.Add(detailKey, detail);
  co_return co_await Call(connection, ClaimNakamaRewardRpc, payload);
}
