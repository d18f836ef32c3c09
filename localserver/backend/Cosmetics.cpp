/*
 * Describes the cosmetics as a table of kinds, and works out ids, prices and sale states from a
 * kind's place and an index. Packages writes the catalogue from it, and Numbered turns a requested
 * id back into a cosmetic for buying and wearing. Owned indexes are kept by the kind's name, worn
 * ones by its cosmetic type. A row inserted into the table shifts the ids of all rows after it, so
 * clients would mean other things by the ids they know.
 */
#include "localserver/backend/Cosmetics.h"

#include "localserver/backend/Profiles.h"

namespace server {

namespace {

// One row of the catalogue. Indexes run from 1 to count, which must stay below 100, as the index
// takes the last two digits of the id.
struct Kind {
  const char* name;  // as the profile names it
  int shopType;
  int cosmeticType;  // 0: a shop type of its own
  int count;
  int firstPrice;
  std::map<int, int> states{};  // of those that aren't simply bought: 1 not for sale, 2 in offers only
};

// A package's id is its place here times 100 and the cosmetic's index; its item's id the same and 10000.
const Kind kinds[] = {
    {"avatar", 1, 0, 24, 200, {{10, 1}, {12, 2}}},
    {"sticker", 2, 0, 4, 500},
    {"chat_pack", 4, 0, 4, 500},
    {"dice", 5, 4, 6, 400, {{4, 2}, {5, 1}}},
    {"board", 5, 5, 6, 1500, {{6, 1}}},
    {"piece", 5, 6, 8, 600, {{7, 1}, {8, 2}}},
    {"banner", 5, 8, 10, 800, {{9, 1}}},
    {"frame", 5, 9, 10, 800, {{10, 2}}},
};

// Refers to a row of the static table, so it can be returned by value without copying the states.
struct Cosmetic {
  const Kind& kind;
  int index;

  bool CostsGems() const { return index % 3 == 0; }
  // The first of a kind is free, and each further one costs firstPrice more; every third is paid
  // in gems, at a hundredth. Avatar 2 costs 200 coins, avatar 3 400 / 100 = 4 gems, avatar 4 600
  // coins.
  qint64 Price() const { return qint64(kind.firstPrice) * (index - 1) / (CostsGems() ? 100 : 1); }
  int State() const {
    const auto state = kind.states.find(index);
    return state == kind.states.end() ? 0 : state->second;
  }
};

Cosmetic Numbered(int number) {
  // The number 405 gives place 4 - 1 = 3, the dice, and index 5. Numbers below 100 give a negative
  // place and are refused.
  const int place = number / 100 - 1, index = number % 100;
  if (place < 0 || place >= int(std::size(kinds)) || index < 1 || index > kinds[place].count)
    throw Refused(404, "Not found.");
  return {kinds[place], index};
}

JsonObject ConfigOf(const Cosmetic& cosmetic) {
  if (cosmetic.State() == 0) return {};
  if (cosmetic.State() == 2) return {{"cosmeticPurchaseState", 2}};
  // Shop type 1 is the avatars; the other kinds point to the progression instead.
  const bool byInviting = cosmetic.kind.shopType == 1;
  return {{"cosmeticPurchaseState", 1},
          {"source-panel", byInviting ? "Popup_Referral" : "Popup_Progression"},
          {"description", byInviting ? "از دعوت دوستان" : "از مسیر سطح‌ها"}};
}

}  // namespace

JsonArray Cosmetics::Packages(int shopType, int cosmeticType) {
  JsonArray packages;
  for (int place = 0; place < int(std::size(kinds)); ++place) {
    if (kinds[place].shopType != shopType || kinds[place].cosmeticType != cosmeticType) continue;
    for (int index = 1; index <= kinds[place].count; ++index) {
      const Cosmetic cosmetic{kinds[place], index};
      // Has to stay the inverse of Numbered. The rarity below goes up by one every three indexes
      // and stops at 3, from index 9 on.
      const int number = (place + 1) * 100 + index;
      const JsonObject currency{{"id", 10000 + number}, {"index", index}, {"rarity", std::min(3, index / 3)}};
      const JsonObject item{{"currency", currency},
                            {"unit", JsonObject{{"name", cosmetic.CostsGems() ? "Gem" : "Coin"}}},
                            {"amount", 1}};
      packages.Add(JsonObject{{"id", number},
                              {"name", QStringLiteral("%1 %2").arg(cosmetic.kind.name).arg(index)},
                              {"price", cosmetic.Price()},
                              {"items", JsonArray{item}},
                              {"config", ConfigOf(cosmetic)}});
    }
  }
  return packages;
}

Cosmetics::Cosmetics(Routes& routes) {
  using Request = Routes::Request;
  routes.Post("api/player/purchase_with_out_cash/", R"({"shop_package": 0})",
              [](PlayerAccount& player, const Request& request) {
                const Cosmetic cosmetic = Numbered(request.body["shop_package"].ToInt());
                QList<int>& owned = player.owned[cosmetic.kind.name];
                // Asked before the state, so an owned cosmetic that isn't for sale is answered
                // with 409.
                if (owned.contains(cosmetic.index)) throw Refused(409, "It is yours already.");
                if (cosmetic.State() != 0) throw Refused(403, "It isn't for sale.");
                // Paid before it is handed over, so that a refusal thrown here leaves it unowned.
                player.Pay(cosmetic.CostsGems() ? "Gem" : "Coin", cosmetic.Price());
                owned.append(cosmetic.index);
                return JsonObject();
              });
  routes.Post("api/player/set_cosmetic/", R"({"cosmetic_id": 0})",
              [](PlayerAccount& player, const Request& request) {
                // Wearing names the item's id, buying the package's: 10405 here is 405 there.
                const Cosmetic cosmetic = Numbered(request.body["cosmetic_id"].ToInt() - 10000);
                // Avatars, stickers and chat packs have type 0, and so no place of their own among
                // the worn cosmetics.
                if (cosmetic.kind.cosmeticType == 0) throw Refused(400, "It can't be worn.");
                if (!player.owned[cosmetic.kind.name].contains(cosmetic.index))
                  throw Refused(403, "It isn't yours.");
                player.cosmetics[cosmetic.kind.cosmeticType] = cosmetic.index;
                return Profiles::Of(player);
              });
}

JsonObject Cosmetics::Limits() {
  JsonObject limits{{"groupLocationCosmeticIndexLimit", 32}, {"groupAvatarCosmeticIndexLimit", 16}};
  for (const Kind& kind : kinds) {
    // Chat packs are called "chat" in the limits only. The limits follow the table's counts, so
    // dice give diceCosmeticIndexLimit 6.
    const QString name = QLatin1StringView(kind.name) == QLatin1StringView("chat_pack") ? "chat" : kind.name;
    limits[name + "CosmeticIndexLimit"] = kind.count;
  }
  const std::pair<const char*, JsonArray> filtered[] = {{"Piece", {3}},      {"Dice", {6}},
                                                        {"Avatar", {5, 17}}, {"GroupAvatar", {16}},
                                                        {"Banner", {4}},     {"Frame", {4}}};
  for (const auto& [kind, indexes] : filtered)
    limits[QStringLiteral("quendaFiltered%1Indexes").arg(kind)] = indexes;
  return limits;
}

}  // namespace server
