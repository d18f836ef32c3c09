/*
 * Tells what founding and renaming a clan cost, and takes the payment; both use the same
 * constants, so the price shown is the one charged.
 */
#include "localserver/backend/ClanCosts.h"

#include "localserver/backend/Items.h"

namespace server {

static constexpr qint64 coinsToFound = 1000, gemsToRename = 10;

ClanCosts::ClanCosts(Routes& routes) {
  routes.Get("api/social/configuration/", [](auto&...) {
    return JsonObject{{"clan_creation_cost", Amount("Coin", coinsToFound)},
                      {"clan_change_name_cost", Amount("Gem", gemsToRename)}};
  });
  // Makes a handler that holds its own copies, since it is called after this constructor has
  // returned.
  const auto pay = [](const char* currency, qint64 amount) {
    return [currency, amount](PlayerAccount& player, const Routes::Request&) {
      player.Pay(currency, amount);
      return JsonObject();
    };
  };
  routes.Post("api/player/create_clan/", "{}", pay("Coin", coinsToFound));
  routes.Post("api/player/change_clan_name/", "{}", pay("Gem", gemsToRename));
}

}  // namespace server
