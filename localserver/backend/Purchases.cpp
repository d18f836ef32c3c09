#include "localserver/backend/Purchases.h"

#include "localserver/backend/Bundles.h"
#include "localserver/backend/Items.h"
#include "localserver/backend/Offers.h"

namespace server {

Purchases::Purchases(Routes& routes, const Offers& offers) {
  routes.Post("api/stand_in/purchase/", R"({"shop_package": 0})",
              [&offers](PlayerAccount& player, const Routes::Request& request) {
                const int id = request.body["shop_package"].ToInt();
                if (!offers.Buy(player, id)) Receive(player, Bundles::Numbered(id));
                return JsonObject();
              });
}

}  // namespace server
