#include "localserver/backend/Events.h"

namespace server {

Events::Events(Routes& routes) {
  routes.Get("api/event/", [](auto&...) { return JsonArray(); });
  routes.Get("api/event/joined_event/", [](auto&...) { return JsonArray(); });
  routes.Get("api/event/*/results/", [](auto&...) { return JsonArray(); });
  routes.Post("api/event/*/join/", "{}", [](auto&...) { return JsonObject(); });
}

}  // namespace server
