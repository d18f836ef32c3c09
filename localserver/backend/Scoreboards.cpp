#include "localserver/backend/Scoreboards.h"

#include "localserver/Time.h"

namespace server {

static JsonNode Board(const char* name, const char* key, int days) {
  const qint64 period = days * day;
  const qint64 start = UnixTime() / period * period;
  return JsonObject{{"name", name},
                    {"sorted_set_key", key},
                    {"current_period_start", start},
                    {"current_period_end", start + period},
                    {"rewards", JsonArray()}};
}

Scoreboards::Scoreboards(Routes& routes, Accounts&) {
  routes.Open("GET", "api/scoreboard/", nullptr, [](auto&) {
    return JsonArray{Board("Weekly", "weekly", 7), Board("Monthly", "monthly", 30),
                     Board("Total", "total", 1)};
  });
  routes.Get("api/v1/scoreboard/", [](PlayerAccount& own, const Routes::Request&) {
    const JsonObject player{
        {"id", own.id}, {"profile_name", own.profileName}, {"avatar", JsonObject{{"current", own.avatar}}}};
    const JsonObject row{{"player", player}, {"rank", 1}, {"score", own.xp}};
    return JsonObject{{"entries", JsonArray{row}}, {"observer", JsonObject{{"rank", 1}, {"score", own.xp}}}};
  });
}

}  // namespace server
