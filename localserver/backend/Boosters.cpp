/*
 * Keeps one time span for each booster type of a player and multiplies rewards by those still
 * running. Start opens or lengthens a span, and Raised applies its coefficients when a reward is
 * worked out. Ended boosters stay in player.boosters, so whoever reads them has to compare their
 * end with the clock.
 */
#include "localserver/backend/Boosters.h"

#include "localserver/Time.h"
#include "localserver/backend/Items.h"

namespace server {

Boosters::Boosters(Routes& routes) {
  routes.Get("api/player/active_boosters/", [](PlayerAccount& player, const Routes::Request&) {
    JsonArray running;
    for (const auto& [type, booster] : player.boosters)
      if (booster.end > UnixTime())
        running.Add(JsonObject{
            {"booster", booster.content}, {"expiration_time", booster.end}, {"updated_time", booster.start}});
    return running;
  });
}

JsonObject Boosters::Named(const QString& name, int hours, int coefficient) {
  const JsonObject coins{{"currency", Currency("Coin")}, {"coefficient", coefficient}};
  return {{"id", hours},         {"name", name},
          {"type", "NORMAL"},    {"duration", hours * hour},
          {"xp_coefficient", 1}, {"currency_coefficients", JsonArray{coins}}};
}

void Boosters::Start(PlayerAccount& player, const JsonNode& booster) {
  RunningBooster& running = player.boosters[booster["type"].ToText()];
  // An ended booster begins anew from now. A running one keeps its start: with 30 minutes left,
  // another hour makes 90.
  if (running.end <= UnixTime()) running.start = running.end = UnixTime();
  // The newest coefficients also hold for the time left over.
  running.content = booster;
  running.end += booster["duration"].ToLong();
}

qint64 Boosters::Raised(const PlayerAccount& player, const QString& currency, qint64 amount) {
  double factor = 1;
  for (const auto& [type, booster] : player.boosters) {
    if (booster.end <= UnixTime()) continue;
    if (currency == "XP") factor *= booster.content["xp_coefficient"].ToDouble();
    for (const JsonNode& each : booster.content["currency_coefficients"].Items())
      if (each["currency"]["name"].ToText() == currency) factor *= each["coefficient"].ToDouble();
  }
  // Boosters of different types multiply: two that double coins turn 100 into 400. Fractions are
  // cut off.
  return qint64(double(amount) * factor);
}

}  // namespace server
