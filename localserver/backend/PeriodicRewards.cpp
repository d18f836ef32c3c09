#include "localserver/backend/PeriodicRewards.h"

#include "localserver/Time.h"
#include "localserver/backend/Items.h"

namespace server {

static constexpr int dailyId = 500;
static constexpr qint64 dailyCoins = 200;

static JsonObject Daily() {
  return {{"id", dailyId},
          {"name", "Daily"},
          {"interval", "1 00:00:00"},
          {"package_items", JsonArray{Amount("Coin", dailyCoins)}}};
}

PeriodicRewards::PeriodicRewards(Routes& routes) {
  routes.Get("api/periodic_reward/package/", [](auto&...) { return JsonArray{Daily()}; });
  routes.Get("api/player/periodic_reward_record/", [](PlayerAccount& player, const Routes::Request&) {
    const qint64 last = player.claimed["daily"];
    JsonObject record = Daily();
    record["usage_statistics"] = JsonObject{{"date", last > 0 ? JsonNode(last) : JsonNode()}};
    return JsonArray{record};
  });
  routes.Post("api/player/periodic_reward_obtain/", R"({"reward_package_id": ""})",
              [](PlayerAccount& player, const Routes::Request& request) {
                if (request.body["reward_package_id"].ToText() != QString::number(dailyId))
                  throw Refused(404, "No such reward.");
                qint64& last = player.claimed["daily"];
                if (last + day > UnixTime()) throw Refused(400, "Not yet.");
                last = UnixTime();
                const JsonObject package{{"items", JsonArray{Amount("Coin", dailyCoins)}}};
                Receive(player, package);
                return JsonObject{{"package", package}};
              });
}

}  // namespace server
