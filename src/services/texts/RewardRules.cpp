/*
 * Chooses among prices and bundles, and translates the server's names into types. Both price rules
 * share one search from the end of the list and differ only in their condition. Names are matched
 * by the text they contain, with a fallback type when nothing fits. The functions keep no state,
 * and the wallet is only read.
 */
#include "services/texts/RewardRules.h"

namespace {

template <class Fits>
BundleCost LastThat(const QList<BundleCost>& costs, Fits fits) {
  // An empty list gives a default BundleCost, as value(0) does not fail there.
  const auto found = std::find_if(costs.rbegin(), costs.rend(), fits);
  return found == costs.rend() ? costs.value(0) : *found;
}

}  // namespace

BundleCost RewardRules::CostToUse(const Cost& cost, const Wallet& wallet) {
  // With 100 coins and 5 gems as alternatives, a wallet that has both pays in gems. One that has
  // neither still gets the coin price, so the result does not prove that it can be paid.
  return LastThat(cost.bundleCosts, [&](const BundleCost& part) {
    return wallet.GetCurrency(part.bundleCostType) >= part.amount;
  });
}

BundleCost RewardRules::PrimaryCostToUse(const Cost& cost) {
  return LastThat(cost.bundleCosts, [](const BundleCost& part) {
    return part.bundleCostType == CurrencyType::Coin || part.bundleCostType == CurrencyType::Gem;
  });
}

std::optional<BundleData> RewardRules::BundleToPurchase(const QList<BundleData>& bundles, qint64 amount,
                                                        ShopItemType type) {
  // Only the first reward of a bundle is compared. For an amount of 120 and first rewards of 100,
  // 200 and 500, the one with 200 is taken; among equals the earlier stays.
  const BundleData* best = nullptr;
  for (const BundleData& bundle : bundles)
    if (bundle.bundle_type == type && !bundle.rewards.isEmpty() && bundle.rewards[0].amount >= amount &&
        (!best || bundle.rewards[0].amount < best->rewards[0].amount))
      best = &bundle;
  return best ? std::optional(*best) : std::nullopt;
}

// The first name that the text contains counts.
CurrencyType RewardRules::DetermineRewardType(const QString& currencyName) {
  using enum CurrencyType;
  // The order decides when a text contains several names, and case matters. A new name that
  // contains an older one has to stand before it, or the older one would catch it.
  static constexpr std::pair<const char*, CurrencyType> names[] = {
      {"Coin", Coin},
      {"Gem", Gem},
      {"CRC", CRC},
      {"Avatar", Avatar},
      {"Sticker", Sticker},
      {"Chatpack", ChatPack},
      {"Dice", Dice},
      {"Board", Board},
      {"Piece", Piece},
      {"TokenLuckywheel", TokenLuckywheel},
      {"TokenReroll", TokenReroll},
      {"TokenTomato", TokenTomato},
      {"TokenBoxerHit", TokenBoxerHit},
      {"TokenHeart", TokenHeart},
      {"TokenFlower", TokenFlower},
      {"TokenEgg", TokenEgg},
      {"SupportPlanPackage", SPP},
      {"TokenBomb", TokenBomb},
  };
  for (const auto& [name, type] : names)
    if (currencyName.contains(QLatin1StringView(name))) return type;
  return PurchaseableBooster;
}

BoosterType RewardRules::DetermineBoosterType(const QString& boosterType) {
  if (boosterType.contains(QLatin1StringView("NORMAL"))) return BoosterType::Purchasable;
  if (boosterType.contains(QLatin1StringView("EVENT"))) return BoosterType::Algorithmic;
  return BoosterType::GroupMatch;
}

BundleReward RewardRules::ExtractBundleReward(const JsonNode& package) {
  const QList<JsonNode>& boosters = package.Get("boosters").Items();
  // Boosters go before items, and the first one alone counts. The division rounds down: a duration
  // of 5400 gives 1, and one below 3600 gives 0.
  if (!boosters.isEmpty())
    return {CurrencyType::PurchaseableBooster, int(std::floor(boosters[0]["duration"].ToDouble() / 3600))};
  const JsonNode item = package["items"].Items().value(0);
  return {DetermineRewardType(item["currency"]["name"].ToText()), item["amount"].ToInt()};
}
