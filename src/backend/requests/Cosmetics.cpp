/*
 * Builds the catalogues of cosmetics and the shop's bundles from the server's package lists, and
 * sends purchases paid in game currency. The package requests remember their PackageType, because
 * the rules for reading an answer depend on it; ExtractData logs the raw answer and creates the
 * matching response. CosmeticPackagesResponse reads all packages, refuses duplicates, sorts where
 * the type calls for it and fills the map last, since the map's order is the order of display.
 */
#include "backend/requests/Cosmetics.h"

#include "backend/requests/Reading.h"
#include "platform/EnumName.h"
#include "platform/GlobalLogger.h"

namespace {

enum class States { Optional, Required, None };  // whether a package's settings must name its purchase state

// The grouping has a second use: CosmeticPackagesResponse sorts the Optional types by index.
// Moving a type to another group therefore changes its order too.
States StatesOf(PackageType type) {
  switch (type) {
    case PackageType::Avatar:
    case PackageType::Banner:
    case PackageType::Frame:
      return States::Optional;
    case PackageType::Dice:
    case PackageType::Piece:
      return States::Required;
    default:
      return States::None;
  }
}

bool HasItemOfItsOwn(PackageType type) {
  return type != PackageType::Sticker && type != PackageType::Chatpack;
}

CosmeticPurchaseState ReadState(PackageType type, const JsonNode& config) {
  const States states = StatesOf(type);
  const bool named = config.ContainsKey("cosmeticPurchaseState");
  // A type without states becomes NonPurchasable as soon as it has settings at all, because
  // ReadPurchaseRule returns early on empty ones. So does an avatar, banner or frame whose
  // settings lack the key.
  if (states == States::None || (states == States::Optional && !named))
    return CosmeticPurchaseState::NonPurchasable;
  // Only 1 and 2 restrict the purchase; any other number, such as 0 or 3, means Purchasable.
  switch (config["cosmeticPurchaseState"].ToInt()) {
    case 1:
      return CosmeticPurchaseState::NonPurchasable;
    case 2:
      return CosmeticPurchaseState::OfferOnly;
    default:
      return CosmeticPurchaseState::Purchasable;
  }
}

void ReadPurchaseRule(const JsonNode& config, PackageData& package) {
  // Settings may be missing, an object without members or the text "{}". In all three cases the
  // package keeps the defaults of PackageData.
  const bool none = Reading::IsEmpty(config) || (config.IsObject() && config.Members().IsEmpty()) ||
                    (!config.IsObject() && config.ToText() == "{}");
  if (none) return;
  package.cosmeticPurchaseState = ReadState(package.type, config);
  // The source panel and the description are read only for what can't be bought; OfferOnly leaves
  // IsPurchasable as it was.
  if (package.cosmeticPurchaseState != CosmeticPurchaseState::NonPurchasable) return;
  package.IsPurchasable = false;
  package.NonPurchasableSourcePanelType = config["source-panel"].ToText();
  package.NonPurchasableDescription = config["description"].ToText();
}

// The whole unit has to match, unlike in CurrencyOfItem: "Coin" is known, "Coins" gives None.
PackageCurrency CurrencyOf(const QString& unit) {
  return unit == "Gem"    ? PackageCurrency::Gem
         : unit == "Coin" ? PackageCurrency::Coin
                          : PackageCurrency::None;
}

PackageData ReadPackage(PackageType type, const JsonNode& node) {
  const auto items = Reading::List(node["items"]);
  // The first item alone describes the package, and the calls to first() below need it to exist.
  if (items.isEmpty()) throw JsonError("a package without an item");
  const JsonNode item = items.first()["currency"];
  PackageData package;
  package.type = type;
  package.index = item["index"].ToInt();
  if (HasItemOfItsOwn(type)) {
    package.rarity = Rarity(item["rarity"].ToInt());
    // Avatars get a rarity but leave idCurrency at its default.
    if (type != PackageType::Avatar) package.idCurrency = item["id"].ToInt();
  }
  package.currency = CurrencyOf(items.first()["unit"]["name"].ToText());
  package.id = node["id"].ToInt();
  package.name = node["name"].ToText();
  package.price = node["price"].ToInt();
  ReadPurchaseRule(node["config"], package);
  return package;
}

// A repeated index overwrites the earlier package and leaves the map smaller than the list. The
// constructor finds duplicates that way: five packages of which two share an index give a size of
// 4.
Packages Ordered(QList<PackageData> packages) {
  Packages ordered;
  for (const PackageData& package : packages) ordered[package.index] = package;
  return ordered;
}

// The first three stay first; then what costs gems and what costs coins, each from the cheapest.
QList<PackageData> InAvatarOrder(const QList<PackageData>& sorted) {
  // Expects a list sorted by index, so the three that stay in front are those with the lowest
  // indexes. first(3) and sliced(3) need at least that many entries.
  if (sorted.size() < 3) throw JsonError("fewer than three avatars");
  QList<PackageData> ordered = sorted.first(3);
  for (const PackageCurrency currency : {PackageCurrency::Gem, PackageCurrency::Coin}) {
    QList<PackageData> priced;
    // If the rest is Coin 50, Gem 20, Gem 10, the result is Gem 10, Gem 20, Coin 50. A package
    // with neither currency is taken by neither pass and so is not in the catalogue.
    std::ranges::copy_if(sorted.sliced(3), std::back_inserter(priced),
                         [&](const PackageData& package) { return package.currency == currency; });
    std::ranges::stable_sort(priced, {}, &PackageData::price);
    ordered += priced;
  }
  return ordered;
}

void LogCatalogue(PackageType type, const QList<PackageData>& packages) {
  if (type != PackageType::Banner && type != PackageType::Frame) return;
  const QString tag = QStringLiteral("[ProfileCosmetic][%1Response] ").arg(EnumName(type));
  GlobalLogger::Log(tag + "mwCount:" + QString::number(packages.size()));
  for (const PackageData& package : packages)
    GlobalLogger::Log([&] {
      return tag + QStringLiteral(
                       "package id:%1 currencyId:%2 index:%3 name:%4 price:%5 currency:%6 rarity:%7 state:%8")
                       .arg(package.id)
                       .arg(package.idCurrency)
                       .arg(package.index)
                       .arg(package.name)
                       .arg(package.price)
                       .arg(EnumName(package.currency), EnumName(package.rarity),
                            EnumName(package.cosmeticPurchaseState));
    });
  if (packages.isEmpty())
    GlobalLogger::Log(tag + QStringLiteral("MW returned 0 %1 packages.").arg(EnumName(type).toLower()));
}

}  // namespace

CosmeticPackagesResponse::CosmeticPackagesResponse(PackageType type, const JsonNode& node) : type(type) {
  QList<PackageData> read;
  for (const JsonNode& package : Reading::List(node)) read.append(ReadPackage(type, package));
  if (Ordered(read).Size() != read.size()) throw JsonError("a cosmetic twice");
  LogCatalogue(type, read);
  // No two indexes are equal after the check above, so the sort need not be stable. The other
  // types keep the server's order.
  if (StatesOf(type) == States::Optional) std::ranges::sort(read, {}, &PackageData::index);
  packages = Ordered(type == PackageType::Avatar ? InAvatarOrder(read) : read);
}

// The server's cosmetic_type is one less than the number of the PackageType: value 4 asks for 3.
// Reordering the enum would request other catalogues.
GetCosmeticsPackagesRequest::GetCosmeticsPackagesRequest(PackageType type)
    : ServerRequest(
          RequestMethod::GET,
          QStringLiteral("api/shop/package/list_with_item/?shop_type=5&cosmetic_type=%1").arg(int(type) - 1),
          true),
      type(type) {
  CacheDataKey = "shop_package_timestamp" + EnumName(type);
  GlobalLogger::Log([&] {
    return QStringLiteral("[ProfileCosmetic][Request] type:%1 cosmetic_type:%2 link:%3")
        .arg(EnumName(type))
        .arg(int(type) - 1)
        .arg(Link);
  });
}

std::shared_ptr<IData> GetCosmeticsPackagesRequest::ExtractData(const JsonNode& node) {
  GlobalLogger::Log([&] {
    return QStringLiteral("[ProfileCosmetic][Response] type:%1 raw:<color=magenta>%2</color>")
        .arg(EnumName(type), node.ToJsonString());
  });
  return std::make_shared<CosmeticPackagesResponse>(type, node);
}

GetPackagesRequest::GetPackagesRequest(PackageType type)
    : ServerRequest(RequestMethod::GET,
                    QStringLiteral("api/shop/package/list_with_item/?shop_type=%1").arg(int(type)), true),
      type(type) {
  CacheDataKey = "shop_package_timestamp" + EnumName(type);
}

std::shared_ptr<IData> GetPackagesRequest::ExtractData(const JsonNode& node) {
  GlobalLogger::Log([&] {
    return "<color=magenta> type : " + EnumName(type) + node.ToJsonPrettyPrintString() + "</color>";
  });
  // The shop's answer becomes another class than the Response alias of this request names, which
  // is why GetShopPackagesRequest declares its own alias.
  if (type == PackageType::Shop) return std::make_shared<ShopPackagesResponse>(node);
  return std::make_shared<CosmeticPackagesResponse>(type, node);
}

// The order of the tests decides: a name with both "Gem" and "Coin" in it counts as gems.
static CurrencyType CurrencyOfItem(const QString& name) {
  if (name.contains("Gem")) return CurrencyType::Gem;
  if (name.contains("Coin")) return CurrencyType::Coin;
  return name.contains("CRC") ? CurrencyType::CRC : CurrencyType::None;
}

ShopPackagesResponse::ShopPackagesResponse(const JsonNode& node) {
  GlobalLogger::Log([&] { return "ShopPackagesResponse " + node.ToJsonPrettyPrintString(); });
  for (const JsonNode& package : Reading::List(node)) {
    BundleData bundle;
    const JsonNode config = package["config"];
    bundle.bundle_id = package["id"].ToInt();
    bundle.sku = package["sku"].ToText();
    bundle.bundle_type = ShopItemType(config["bundle_type"].ToInt());
    bundle.bundle_Name = config["bundle_name"].ToText();
    bundle.iconId = ShopIconType(config["icon_id"].ToInt());
    for (const JsonNode& item : Reading::List(package["items"])) {
      const QString name = item["name"].ToText();
      // A support plan only sets the flag, so a bundle with nothing else in it has no rewards.
      if (name.contains("SupportPlanPackage"))
        bundle.isSupporter = true;
      else
        bundle.rewards.append({CurrencyOfItem(name), item["amount"].ToInt()});
    }
    bundle.price = package["price"].ToInt();
    bundle.badge = ShopItemBadge(config["badge_id"].ToInt());
    bundle.priority = package["priority"].ToInt();
    // The sku "gems" and the id 12 give "gems12".
    bundle.persistentDataKey = bundle.sku + QString::number(bundle.bundle_id);
    bundles.append(bundle);
  }
  std::ranges::stable_sort(bundles, {}, &BundleData::priority);
}

PurchaseWithoutCashRequest::PurchaseWithoutCashRequest(int packageID)
    : RequestFor(RequestMethod::POST, "api/player/purchase_with_out_cash/", true) {
  Payload["shop_package"] = packageID;
}
