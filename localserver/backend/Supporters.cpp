#include "localserver/backend/Supporters.h"

namespace server {

Supporters::Supporters(Routes& routes) {
  routes.Get("api/support-package/", [](auto&...) { return JsonArray(); });
  routes.Get("api/support-plan/", [](auto&...) { return JsonArray(); });
  routes.Get("api/support-info/top_supporters/", [](auto&...) {
    return JsonObject{{"results", JsonArray()}};
  });
}

}  // namespace server
