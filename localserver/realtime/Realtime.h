#pragma once

#include "localserver/realtime/Storage.h"
#include "localserver/realtime/Users.h"

namespace server {

// The realtime half of the local server: one class a concern, over the hub that all of them answer through.
struct Realtime {
  RealtimeHub hub;
  Users users{hub};
  Storage storage{hub};
};

}  // namespace server
