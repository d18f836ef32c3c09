#include "localserver/backend/Offers.h"

#include "localserver/Time.h"
#include "localserver/Words.h"
#include "localserver/backend/Boosters.h"
#include "localserver/backend/Items.h"
#include "localserver/backend/Pictures.h"

namespace server {

namespace {

enum OfferId { specialId = 960, rollingId = 961, welcomeId = 962 };

constexpr const char* specialSku = "special_offer";

constexpr Words specialTitle{"Festival of lights", "شب چراغانی", "ليلة الأنوار"};
constexpr Words specialMessage{"All of this together, tonight only",
                               "همه‌ی این‌ها با هم، فقط امشب",
                               "كل هذا معًا، الليلة فقط"};
constexpr Words chainMessage{"Each pack opens the next one",
                             "هر بسته، بسته‌ی بعدی را باز می‌کند",
                             "كل حزمة تفتح التي تليها"};

QString SkuOf(const QString& chain) {
  return chain.toLower();
}

struct Pack {
  bool mustBeBought;
  QList<std::pair<QString, int>> rewards;  // a booster's amount is in seconds
};

const QList<Pack>& PacksOf(const QString& offer) {
  static const QString booster = "PurchaseableBooster";
  static const QList<Pack> rolling{{false, {{"Coin", 300}}},
                                   {true, {{"Coin", 6000}, {"Gem", 30}}},
                                   {false, {{"Gem", 3}}},
                                   {false, {{"TokenReroll", 2}, {"TokenHeart", 5}}},
                                   {true, {{"Gem", 120}, {booster, 7200}}},
                                   {false, {{"Coin", 2000}, {"TokenLuckywheel", 1}}}};
  static const QList<Pack> welcome{
      {false, {{"Coin", 500}}}, {false, {{"TokenFlower", 5}}}, {true, {{"Coin", 12000}, {"Gem", 60}}},
      {false, {{"Gem", 5}}},    {false, {{booster, 3600}}},    {false, {{"Gem", 10}, {"Coin", 1000}}}};
  static const QList<Pack> none;
  return offer == Offers::rolling ? rolling : offer == Offers::welcome ? welcome : none;
}

JsonObject Contents(const Pack& pack) {
  JsonArray items, boosters;
  for (const auto& [name, amount] : pack.rewards) {
    if (name == "PurchaseableBooster")
      boosters.Add(Boosters::Named("offer", amount / int(hour)));
    else
      items.Add(Amount(name, amount));
  }
  return {{"items", items}, {"boosters", boosters}};
}

JsonNode Written(const Pack& pack, int place) {
  JsonArray rewards;
  for (const auto& [name, amount] : pack.rewards)
    rewards.Add(JsonObject{{"rewardType", name}, {"amount", amount}});
  return JsonObject{
      {"purchasable", pack.mustBeBought}, {"packId", QString::number(place + 1)}, {"rewardsList", rewards}};
}

JsonObject SpecialContents() {
  JsonObject dice = Amount("Dice", 1, 4), avatar = Amount("Avatar", 1, 12);
  return {{"items", JsonArray{Amount("Coin", 25000), Amount("Gem", 100), dice, avatar, Amount("CRC", 2)}},
          {"boosters", JsonArray{Boosters::Named("Booster", 2)}}};
}

}  // namespace

Offers::Offers(Routes& routes, const QString& address) : address(address), opened(UnixTime()) {
  routes.Get("api/shop/package/occasional/", [this](auto&, const Routes::Request& request) {
    const QString& language = request.language;
    return areOpen ? JsonArray{Special(language), Chain(rollingId, rolling, 49000, language),
                               Chain(welcomeId, welcome, 29000, language)}
                   : JsonArray();
  });
}

JsonNode Offers::Special(const QString& language) const {
  const JsonNode contents = SpecialContents();
  return JsonObject{{"id", int(specialId)},
                    {"start_time", opened},
                    {"expired_at", opened + 5 * hour},
                    {"name", special},
                    {"priority", 1},
                    {"sku", specialSku},
                    {"config", JsonObject{{"offer_price", 1250000},
                                          {"offer_title", specialTitle.In(language)},
                                          {"offer_badge_type", 1},
                                          {"offer_description", specialMessage.In(language)},
                                          {"offer_background_type", 1},
                                          {"offer_discount_percent", 40}}},
                    {"items", contents["items"]},
                    {"boosters", contents["boosters"]}};
}

JsonNode Offers::Chain(int id, const QString& name, int price, const QString& language) const {
  JsonArray packs;
  JsonNode items;  // of the first pack that is bought
  for (const Pack& pack : PacksOf(name)) {
    packs.Add(Written(pack, int(packs.Items().size())));
    if (pack.mustBeBought && !items) items = Contents(pack)["items"];
  }
  return JsonObject{
      {"start_time", opened},
      {"expired_at", opened + 2 * day},
      {"name", name},
      {"sku", SkuOf(name)},
      {"config", JsonObject{{"description", chainMessage.In(language)},
                            {"banner_Url", Pictures::Address(address, 880, 360, "night", "lantern")},
                            {"pack_Background_Url", Pictures::Address(address, 400, 480, "night", "glow")},
                            {"packs", packs}}},
      {"price", price},
      {"id", id},
      {"priority", 1},
      {"items", items}};
}

JsonNode Offers::TakeFreePack(PlayerAccount& player, const QString& offer) const {
  const QList<Pack>& packs = PacksOf(offer);
  if (!areOpen || packs.isEmpty()) throw Refused(404, "No such offer.");
  int& taken = player.packsTaken[offer];
  if (taken >= packs.size()) throw Refused(409, "All packs are taken.");
  if (packs[taken].mustBeBought) throw Refused(402, "This pack must be bought.");
  JsonObject contents = Contents(packs[taken++]);
  Receive(player, contents);
  return contents;
}

bool Offers::Buy(PlayerAccount& player, const QString& sku) const {
  if (sku == specialSku) {
    player.boughtOffers += special;
    Receive(player, SpecialContents());
    return true;
  }
  const QString offer = sku == SkuOf(rolling) ? rolling : welcome;
  if (sku != SkuOf(offer)) return false;
  int& taken = player.packsTaken[offer];
  if (taken >= PacksOf(offer).size()) throw Refused(409, "All packs are taken.");
  Receive(player, Contents(PacksOf(offer)[taken++]));
  return true;
}

}  // namespace server
