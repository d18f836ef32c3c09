#include "realtime/RewardClaims.h"

#include "model/AccountManager.h"
#include "services/analytics/BIManager.h"

QList<BasicReward> ClaimedRewards(const QList<RewardEntry>& entries, const QString& source) {
  QList<BasicReward> rewards;
  for (const RewardEntry& entry : entries) {
    const auto currency = EnumFromName<CurrencyType>(entry.currencyName, Qt::CaseInsensitive);
    rewards.append({{currency.value_or(CurrencyType::None), entry.amount}, entry.index, 0});
    if (!source.isEmpty())
      Analytics()->GameAnalyticsResource(true, rewards.last().bundleReward.bundleRewardType, entry.amount,
                                         source, true);
  }
  return rewards;
}

RewardClaims::Claim RewardClaims::ClaimNakamaReward(QString claimType) {
  const JsonObject payload{{"claim_type", claimType}};
  co_return co_await Call(connection, ClaimLoginRewardRpc, payload);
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
