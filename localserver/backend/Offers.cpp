#include "localserver/backend/Offers.h"

namespace server {

Offers::Offers(Routes& routes) {
  routes.Get("api/shop/package/occasional/", [](auto&...) { return JsonArray(); });
}

}  // namespace server
