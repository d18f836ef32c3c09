#include "localserver/backend/Purchases.h"

#include "localserver/backend/Bundles.h"
#include "localserver/backend/Items.h"
#include "localserver/backend/Offers.h"

namespace server {

Purchases::Purchases(Routes& routes, const Offers& offers) {
  routes.Post("api/stand_in/purchase/", R"({"sku": "", "order": ""})",
              [&offers](PlayerAccount& player, const Routes::Request& request) {
                const QString sku = request.body["sku"].ToText(), order = request.body["order"].ToText();
                if (player.paidOrders.contains(order)) return JsonObject();
                if (!offers.Buy(player, sku)) Receive(player, Bundles::Of(sku));
                player.paidOrders += order;
                return JsonObject();
              });
}

}  // namespace server
