#include "backend/requests/Reading.h"

#include "services/texts/RewardRules.h"

namespace Reading {

QList<JsonNode> List(const JsonNode& node) {
  if (!node.IsArray()) throw JsonError("no list");
  return node.Items();
}

bool IsEmpty(const JsonNode& node) {
  return !node || (!node.IsObject() && !node.IsArray() && node.ToText().isEmpty());
}

QDateTime Time(const JsonNode& seconds) {
  if (IsEmpty(seconds)) return {};
  try {
    return QDateTime::fromSecsSinceEpoch(qint64(seconds.ToDouble()));
  } catch (const JsonError&) {
    return {};
  }
}

CurrencyType Currency(const JsonNode& item) {
  return RewardRules::DetermineRewardType(item["currency"]["name"].ToText());
}

BundleReward Reward(const JsonNode& item) {
  return {Currency(item), item["amount"].ToInt()};
}

BundleCost Price(const JsonNode& item) {
  return {Currency(item), item["amount"].ToInt()};
}

void AddPrice(Cost& cost, const JsonNode& item) {
  if (!IsEmpty(item)) cost.bundleCosts.append(Price(item));
}

BasicReward IndexedReward(const JsonNode& item) {
  const JsonNode index = item["currency"]["index"];
  return {Reward(item), IsEmpty(index) ? -1 : index.ToInt(), 1};
}

BasicReward BoosterReward(const JsonNode& booster) {
  return {{CurrencyType::PurchaseableBooster, booster["duration"].ToInt() / 3600}, 1, 1};
}

QList<BasicReward> ShownRewards(const JsonNode& items) {
  QList<BasicReward> rewards;
  for (const JsonNode& item : List(items)) {
    const BasicReward reward = IndexedReward(item);
    const CurrencyType type = reward.bundleReward.bundleRewardType;
    if (type >= CurrencyType::Coin && type <= CurrencyType::Piece) rewards.append(reward);
  }
  return rewards;
}

QList<BoostedCurrency> BoostedCurrencies(const JsonNode& booster) {
  QList<BoostedCurrency> boosted;
  for (const JsonNode& each : List(booster["currency_coefficients"]))
    boosted.append({Currency(each), float(each["coefficient"].ToDouble())});
  if (const int xp = booster["xp_coefficient"].ToInt(); xp > 1) boosted.append({CurrencyType::XP, float(xp)});
  return boosted;
}

}  // namespace Reading
