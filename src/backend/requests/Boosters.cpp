/*
 * Turns two server answers about boosters into model objects: the ones a player has running, kept
 * by type, and the packages on sale, kept as a list sorted by price. Both constructors walk their
 * list once and throw JsonError on an entry that breaks their rules, so a caller gets a whole
 * response or none.
 */
#include "backend/requests/Boosters.h"

#include "backend/requests/Reading.h"
#include "services/texts/RewardRules.h"

static QDateTime Local(const JsonNode& seconds) {
  return QDateTime::fromSecsSinceEpoch(seconds.ToLong());
}

GetActiveBoostersResponse::GetActiveBoostersResponse(const JsonNode& node) {
  for (const JsonNode& entry : Reading::List(node)) {
    const JsonNode source = entry["booster"];
    Booster booster;
    booster.type = RewardRules::DetermineBoosterType(source["type"].ToText());
    booster.id = source["id"].ToInt();
    booster.duration = float(source["duration"].ToDouble());
    booster.boostedCurrencies = Reading::BoostedCurrencies(source);
    booster.index = 1;
    if (booster.type == BoosterType::Purchasable) booster.packageID = 1;
    booster.expirationDate = Local(entry["expiration_time"]);
    booster.activationDate = Local(entry["updated_time"]);
    // The map has one slot for a type, so a second booster of that type would silently replace the
    // first.
    if (ActiveBoosters.Contains(booster.type)) throw JsonError("two boosters of a kind");
    ActiveBoosters[booster.type] = booster;
  }
}

GetPurchasableBoosterResponse::GetPurchasableBoosterResponse(const JsonNode& node) {
  for (const JsonNode& package : Reading::List(node)) {
    const auto sources = Reading::List(package["boosters"]);
    // The calls to first() below need a non-empty list; further boosters of a package are not
    // read.
    if (sources.isEmpty()) throw JsonError("a booster package without a booster");
    PurchasableBooster booster;
    booster.packageID = package["id"].ToInt();
    booster.sku = package["sku"].ToText();
    booster.price = package["price"].ToDouble();
    booster.id = sources.first()["id"].ToInt();
    booster.duration = float(sources.first()["duration"].ToDouble());
    booster.boostedCurrencies = Reading::BoostedCurrencies(sources.first());
    booster.index = package["priority"].ToInt();
    booster.type = BoosterType::Purchasable;
    boosters.append(booster);
  }
  // Packages of equal price keep the server's order.
  std::ranges::stable_sort(boosters, {}, &PurchasableBooster::price);
}
