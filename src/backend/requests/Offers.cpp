/*
 * Sorts the running offers by their names into special, rolling and welcome, and turns them into
 * data. The readers share ReadItems for the contents and BundleOf for the part that is sold, and
 * the contents must be complete before BundleOf copies their rewards. A welcome offer is read like
 * a rolling one, but its end is then counted from the account's creation, so the account must know
 * that time beforehand.
 */
#include "backend/requests/Offers.h"

#include "backend/requests/Reading.h"
#include "model/AccountManager.h"

namespace {

constexpr int welcomeOfferDays = 3;  // after the account was made

QDateTime Utc(qint64 seconds) {
  return QDateTime::fromSecsSinceEpoch(seconds, Qt::UTC);
}

// A rarity that can't be read as a number counts as Standard, so this detail alone doesn't fail
// the offer.
Rarity RarityOf(const JsonNode& currency) {
  const JsonNode rarity = currency["rarity"];
  try {
    return Rarity(rarity.ToInt());
  } catch (const JsonError&) {
    return Rarity::Standard;
  }
}

// The name is the key for items and boosters alike. A booster named like an item of the same offer
// is therefore refused too, instead of replacing it.
void Add(OrderedMap<QString, PackageData>& packages, const PackageData& package) {
  if (packages.Contains(package.name)) throw JsonError("an offer's item twice");
  packages[package.name] = package;
}

OrderedMap<QString, PackageData> ReadItems(const JsonNode& items) {
  OrderedMap<QString, PackageData> packages;
  for (const JsonNode& item : Reading::List(items)) {
    const JsonNode currency = item["currency"];
    PackageData package;
    package.index = currency["index"].ToInt();
    package.rarity = RarityOf(currency);
    package.name = item["name"].ToText();
    package.basicReward = BasicReward{Reading::Reward(item), package.index, 1};
    Add(packages, package);
  }
  return packages;
}

// The price is handed in because the two kinds of offer keep it in different places: a special
// offer in its config, a rolling one in the node itself.
BundleData BundleOf(const JsonNode& node, double price, const OrderedMap<QString, PackageData>& packages) {
  BundleData bundle;
  bundle.bundle_id = node["id"].ToInt();
  bundle.sku = node["sku"].ToText();
  // Joins sku and id, so offers that share a sku still differ: "pack" with id 12 gives "pack12".
  bundle.persistentDataKey = bundle.sku + QString::number(bundle.bundle_id);
  bundle.bundle_Name = node["name"].ToText();
  bundle.price = price;
  bundle.priority = node["priority"].ToInt();
  // Dereferences basicReward, so it must be set in every package that gets here.
  for (const auto& [name, package] : packages) bundle.rewards.append(package.basicReward->bundleReward);
  return bundle;
}

// Turns a number into the enum only if EnumName knows a name for it. An unknown badge type thus
// becomes None and an unknown background BackgroundBlue.
template <class Enum>
Enum KnownOr(Enum fallback, int number) {
  return EnumName(Enum(number)).isEmpty() ? fallback : Enum(number);
}

SpecialOfferData ReadSpecialOffer(const JsonNode& node) {
  const JsonNode config = node["config"];
  SpecialOfferData offer;
  offer.startDateTime = Utc(node["start_time"].ToLong());
  offer.expireDateTime = Utc(node["expired_at"].ToLong());
  offer.shopPackageName = node["name"].ToText();
  offer.realMoneyPrice = config["offer_price"].ToLong();
  offer.title = config["offer_title"].ToText();
  offer.badgeType = KnownOr(SpecialOfferBadgeType::None, config["offer_badge_type"].ToInt());
  offer.description = config["offer_description"].ToText();
  offer.backgroundType =
      KnownOr(SpecialOfferBackgroundType::BackgroundBlue, config["offer_background_type"].ToInt());
  offer.discountPercent = config["offer_discount_percent"].ToDouble();
  offer.packageDatas = ReadItems(node["items"]);
  // Looks at the items alone, since the boosters join the map only afterwards.
  for (const auto& [name, package] : offer.packageDatas)
    if (package.basicReward->bundleReward.bundleRewardType == CurrencyType::CRC) offer.containsCRC = true;
  // Boosters carry no currency node to take an index from, so theirs is fixed at 1. They go into
  // the same map as the items.
  for (const JsonNode& booster : Reading::List(node["boosters"])) {
    PackageData package;
    package.index = 1;
    package.name = booster["name"].ToText();
    package.basicReward = Reading::BoosterReward(booster);
    Add(offer.packageDatas, package);
  }
  // Must stay behind the booster loop: the bundle copies the rewards, and boosters added later
  // would be missing from it.
  offer.bundleData = BundleOf(node, double(offer.realMoneyPrice), offer.packageDatas);
  return offer;
}

RollingOfferData ReadRollingOffer(const JsonNode& node) {
  const JsonNode config = node["config"];
  RollingOfferData offer;
  offer.startDateTime = Utc(node["start_time"].ToLong());
  offer.expireDateTime = Utc(node["expired_at"].ToLong());
  offer.name = node["name"].ToText();
  offer.sku = node["sku"].ToText();
  offer.description = config["description"].ToText();
  offer.bannerUrl = config["banner_Url"].ToText();
  offer.packsBackgroundUrl = config["pack_Background_Url"].ToText();
  offer.price = node["price"].ToLong();
  for (const JsonNode& pack : Reading::List(config["packs"])) offer.packs.append(RollingOfferPackData(pack));
  offer.pkgData = ReadItems(node["items"]);
  offer.bundleData = BundleOf(node, double(offer.price), offer.pkgData);
  return offer;
}

}  // namespace

SpecialOfferResponse::SpecialOfferResponse(const JsonNode& node) {
  for (const JsonNode& offer : Reading::List(node)) {
    const QString name = offer["name"].ToText();
    // The first matching word decides, and offers with none of the three are ignored. If two
    // offers of a kind are sent, the later one replaces the earlier.
    if (name.contains("SpecialOffer")) {
      specialOfferTimeBased = ReadSpecialOffer(offer);
    } else if (name.contains("RollingOffer")) {
      rollingOfferTimeBased = ReadRollingOffer(offer);
    } else if (name.contains("WelcomeOffer")) {
      welcomeOfferTimeBased = ReadRollingOffer(offer);
      // Replaces the end the server sent. For an account made on the 1st at 10:00, the offer ends
      // on the 4th at 10:00.
      welcomeOfferTimeBased->expireDateTime = Account()->AccountCreationTime.addDays(welcomeOfferDays);
    }
  }
}
