/*
 * Builds the bundles of coins, gems and boosters anew on each call and finds one by its sku. The
 * route picks the list by shop_type and leaves other types to Cosmetics. Of searches the same
 * lists that the route shows, so a sku leads to the contents and price that were on display.
 */
#include "localserver/backend/Bundles.h"

#include "localserver/backend/Boosters.h"
#include "localserver/backend/Cosmetics.h"
#include "localserver/backend/Items.h"

namespace server {

static JsonArray CoinsAndGems() {
  JsonArray bundles;
  for (int i = 0; i < 12; ++i) {
    // Bundles 0 to 5 hold coins and 6 to 11 gems, each in steps 1 to 6.
    const bool gems = i >= 6;
    const int step = i % 6 + 1;
    const JsonObject config{{"bundle_type", gems ? 1 : 0},
                            {"bundle_name", QStringLiteral("%1 %2").arg(gems ? "Gem" : "Coin").arg(step)},
                            {"icon_id", i},
                            {"badge_id", step == 3 ? 2 : 0}};
    // The amount grows with the square of the step, the price only with the step: step 1 gives
    // 5000 coins for 10000, step 4 gives 80000 for 40000.
    JsonArray items{Amount(gems ? "Gem" : "Coin", qint64(gems ? 50 : 5000) * step * step)};
    // Step 4 adds 25 * 2 = 50 of this and 10 CRC.
    if (step >= 3) items.Add(Amount("SupportPlanPackage_A", qint64(25) * (step - 2)));
    if (step >= 4) items.Add(Amount("CRC", qint64(10) * (step - 3)));
    bundles.Add(JsonObject{{"id", 900 + i},
                           {"sku", QStringLiteral("bundle_%1").arg(i)},
                           {"name", "bundle"},
                           {"config", config},
                           {"items", items},
                           {"price", 10000 * step},
                           {"priority", i}});
  }
  return bundles;
}

static JsonArray PurchasableBoosters() {
  JsonArray packages;
  for (int i = 1; i <= 3; ++i)
    packages.Add(JsonObject{{"id", 950 + i},
                            {"sku", QStringLiteral("booster_%1").arg(i)},
                            {"price", 20000 * i},
                            {"priority", i},
                            {"boosters", JsonArray{Boosters::Named("booster", i)}}});
  return packages;
}

JsonNode Bundles::Of(const QString& sku) {
  for (const JsonArray& packages : {CoinsAndGems(), PurchasableBoosters()})
    for (const JsonNode& package : packages.Items())
      if (package["sku"].ToText() == sku) return package;
  throw Refused(404, "Not found.");
}

Bundles::Bundles(Routes& routes) {
  routes.Get("api/shop/package/list_with_item/", [](auto&, const Routes::Request& request) {
    // A missing or unreadable type reads as 0 and so shows coins and gems.
    const int type = request.query.queryItemValue("shop_type").toInt();
    if (type == 0) return CoinsAndGems();
    if (type == 6) return PurchasableBoosters();
    return Cosmetics::Packages(type, request.query.queryItemValue("cosmetic_type").toInt());
  });
}

}  // namespace server
