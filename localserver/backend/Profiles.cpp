#include "localserver/backend/Profiles.h"

#include "localserver/backend/Items.h"

namespace server {

static constexpr qint64 renaming = 100;  // gems

static void CheckOwn(const PlayerAccount& player, const Routes::Request& request) {
  if (request.parts[0].toInt() != player.id) throw Refused(403, "It is another player's.");
}

static QString CheckedName(const Routes::Request& request) {
  QString name = request.body["profile_name"].ToText();
  if (name.trimmed().isEmpty()) throw Refused(400, "A name has letters.");
  return name;
}

Profiles::Profiles(Routes& routes, Accounts& accounts) {
  using Request = Routes::Request;
  routes.Get("api/level/", [](auto&...) {
    JsonArray levels;
    for (int level = 1; level <= PlayerAccount::lastLevel; ++level)
      levels.Add(JsonObject{{"name", level}, {"start_point", (level - 1) * PlayerAccount::levelSpan}});
    return levels;
  });
  routes.Get("api/player/([0-9]+)/", [&accounts](PlayerAccount& player, const Request& request) {
    const PlayerAccount* account = accounts.Numbered(request.parts[0].toInt());
    if (!account) throw Refused(404, "Not found.");
    return account == &player ? Of(player) : SeenByOthers(*account);
  });
  routes.Post("api/player/*/update/", R"({"avatar": {"current": ""}})",
              [](PlayerAccount& player, const Request& request) {
                CheckOwn(player, request);
                const int avatar = request.body["avatar"]["current"].ToInt();
                if (!player.owned["avatar"].contains(avatar)) throw Refused(403, "The avatar isn't yours.");
                if (request.body.ContainsKey("profile_name")) player.profileName = CheckedName(request);
                player.avatar = avatar;
                return Of(player);
              });
  routes.Post("api/player/*/change/profile_name/", R"({"profile_name": ""})",
              [](PlayerAccount& player, const Request& request) {
                CheckOwn(player, request);
                const QString name = CheckedName(request);
                player.Pay("Gem", renaming);
                player.profileName = name;
                return Of(player);
              });
}

static JsonArray Indexed(const QList<int>& indexes) {
  JsonArray array;
  for (const int index : indexes) array.Add(JsonObject{{"currency", JsonObject{{"index", index}}}});
  return array;
}

JsonObject Profiles::Of(const PlayerAccount& account, bool withTokens) {
  JsonObject credentials{{"token", account.password}};
  if (withTokens) {
    credentials["access"] = Accounts::Token(account, "access", Accounts::accessSeconds);
    credentials["refresh"] = Accounts::Token(account, "refresh", Accounts::refreshSeconds);
  }
  JsonObject assets{{"coupon", JsonArray()}};
  for (const auto& [kind, indexes] : account.owned) assets[kind] = Indexed(indexes);
  JsonArray wallet;
  for (const auto& [currency, amount] : account.wallet)
    wallet.Add(JsonObject{{"currency", JsonObject{{"name", currency}}}, {"amount", amount}});
  JsonObject cosmetics;
  for (const auto& [kind, index] : account.cosmetics) cosmetics[QString::number(kind)] = index;
  JsonArray results;
  for (const int result : account.results) results.Add(result);

  return {{"credentials", credentials},
          {"avatar", JsonObject{{"current", account.avatar}}},
          {"email", account.email.isEmpty() ? "" : account.email},
          {"mobile_number", account.phone.isEmpty() ? "" : account.phone},
          {"velmora_id", account.velmoraId},
          {"uuid", account.uuid},
          {"id", account.id},
          {"profile_name", account.profileName},
          {"level", JsonObject{{"name", account.Level()},
                               {"start_point", (account.Level() - 1) * PlayerAccount::levelSpan}}},
          {"wallet", wallet},
          {"asset", assets},
          {"xp", account.xp},
          {"played_games", account.played},
          {"won_games", account.won},
          {"relative_win_rate", results},
          {"total_earned_coins", account.earnedCoins},
          {"active_cosmetics", cosmetics}};
}

JsonObject Profiles::SeenByOthers(const PlayerAccount& account) {
  const JsonObject whole = Of(account);
  JsonObject seen{{"level", account.Level()}};
  for (const char* key : {"avatar", "velmora_id", "id", "profile_name", "xp", "played_games", "won_games",
                          "relative_win_rate", "total_earned_coins", "active_cosmetics"})
    seen[key] = whole.Get(key);
  return seen;
}

}  // namespace server
