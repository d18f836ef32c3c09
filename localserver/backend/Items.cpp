#include "localserver/backend/Items.h"

#include "localserver/backend/Boosters.h"

namespace server {

static void ReceiveItem(PlayerAccount& player, const JsonNode& item) {
  static const std::map<QString, QString> kinds{{"Avatar", "avatar"},      {"Sticker", "sticker"},
                                                {"Chatpack", "chat_pack"}, {"Dice", "dice"},
                                                {"Board", "board"},        {"Piece", "piece"}};
  const JsonNode currency = item["currency"];
  const QString name = currency["name"].ToText();
  if (const auto kind = kinds.find(name); kind != kinds.end()) {
    QList<int>& owned = player.owned[kind->second];
    if (const int index = currency["index"].ToInt(); !owned.contains(index)) owned.append(index);
    return;
  }
  const bool isPlan = name.startsWith("SupportPlanPackage");  // they come in sizes
  player.wallet[isPlan ? "SupportPlanPackage" : name] += item["amount"].ToLong();
}

void Receive(PlayerAccount& player, const JsonNode& package) {
  for (const JsonNode& item : package.Get("items").Items()) ReceiveItem(player, item);
  for (const JsonNode& booster : package.Get("boosters").Items()) Boosters::Start(player, booster);
}

void PayEither(PlayerAccount& player, const JsonNode& cost, const JsonNode& secondaryCost) {
  const auto name = [](const JsonNode& price) { return price["currency"]["name"].ToText(); };
  const bool hasSecond = player.wallet[name(secondaryCost)] >= secondaryCost["amount"].ToLong();
  const JsonNode& price = hasSecond ? secondaryCost : cost;
  player.Pay(name(price), price["amount"].ToLong());
}

}  // namespace server
