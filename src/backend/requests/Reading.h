#pragma once

#include "model/Boosters.h"
#include "model/Rewards.h"

// What many answers of the backend write in the same way. Each of these fails when what it reads isn't there.
namespace Reading {

QList<JsonNode> List(const JsonNode& node);  // the items of what must be an array
bool IsEmpty(const JsonNode& node);          // null or an empty text

QDateTime Time(const JsonNode& seconds);  // in Unix seconds; invalid for what is no number

CurrencyType Currency(const JsonNode& item);  // that "currency" names
BundleReward Reward(const JsonNode& item);    // that, and its "amount"
BundleCost Price(const JsonNode& item);
void AddPrice(Cost& cost, const JsonNode& item);  // unless it is empty

BasicReward IndexedReward(const JsonNode& item);  // with the cosmetic's index; -1 for an empty one
BasicReward BoosterReward(const JsonNode& booster);
QList<BasicReward> ShownRewards(const JsonNode& items);  // coins, gems and cosmetics; the rest is left out
QList<BoostedCurrency> BoostedCurrencies(const JsonNode& booster);

}  // namespace Reading
