#include "localserver/backend/LuckyWheels.h"

#include "localserver/Chance.h"
#include "localserver/Time.h"
#include "localserver/backend/Items.h"

namespace server {

enum Wheel { Free = 1, Paid = 2 };  // their ids

static JsonObject Prize(Wheel wheel, int slot) {
  const int worth = wheel == Free ? 1 : 5;
  const bool gems = slot % 4 == 0;
  return {{"id", wheel * 10 + slot},
          {"items", JsonArray{Amount(gems ? "Gem" : "Coin", gems ? worth : worth * 50 * slot)}}};
}

static JsonNode Written(Wheel wheel) {
  JsonArray packages;
  for (int slot = 1; slot <= 8; ++slot) packages.Add(Prize(wheel, slot));
  const bool isPaid = wheel == Paid;
  return JsonObject{{"id", int(wheel)},
                    {"name", isPaid ? "PLW" : "FLW"},
                    {"reward_packages", packages},
                    {"cost", isPaid ? Amount("Coin", 500) : JsonNode()},
                    {"secondary_cost", isPaid ? Amount("TokenLuckywheel", 1) : JsonNode()}};
}

LuckyWheels::LuckyWheels(Routes& routes) {
  routes.Get("api/lucky_wheel/", [](auto&...) { return JsonArray{Written(Free), Written(Paid)}; });
  routes.Get("api/player/lucky_wheel/", [](PlayerAccount& player, const Routes::Request&) {
    const qint64 last = player.claimed["wheel"];
    return JsonArray{JsonObject{{"lucky_wheel", int(Free)},
                                {"next_spin_time", last > 0 ? JsonNode(last + day) : JsonNode()}}};
  });
  routes.Get("api/lucky_wheel/*/spin/", [this](PlayerAccount& player, const Routes::Request& request) {
    const int wheel = request.parts[0].toInt();
    if (wheel != Free && wheel != Paid) throw Refused(404, "Not found.");
    if (wheel == Free) {
      qint64& last = player.claimed["wheel"];
      if (last + day > UnixTime()) throw Refused(400, "Not yet.");
      last = UnixTime();
    } else {
      const JsonNode paid = Written(Paid);
      PayEither(player, paid["cost"], paid["secondary_cost"]);
    }
    const JsonObject won = Prize(Wheel(wheel), prize > 0 ? prize : Chance().bounded(1, 9));
    Receive(player, won);
    return JsonObject{{"reward", won}};
  });
}

}  // namespace server
