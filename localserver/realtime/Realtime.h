#pragma once

#include "localserver/realtime/Donations.h"
#include "localserver/realtime/Friends.h"
#include "localserver/realtime/Parties.h"
#include "localserver/realtime/PlayerCalls.h"

namespace server {

// The realtime half of the local server: one class a concern, over the hub that all of them answer through.
struct Realtime {
  explicit Realtime(Accounts& accounts) : accounts(accounts) {}

  Accounts& accounts;  // the same players at the backend
  RealtimeHub hub;
  Users users{hub};
  Storage storage{hub};
  Matches matches{hub, users, accounts};
  Matchmaker matchmaker{hub, matches};
  Parties parties{hub, matchmaker};
  Notifications notifications{hub};
  Friends friends{hub, users, notifications};
  Chat chat{hub, users, notifications};
  Groups groups{hub, users, notifications, chat};
  Leaderboards leaderboards{hub};
  PlayerCalls playerCalls{hub, users, notifications};
  Rewards rewards{hub, users, accounts, storage, notifications};
  Clans clans{hub, notifications, chat, groups, leaderboards};
  Donations donations{hub, users, accounts, notifications, chat, groups, clans};
};

}  // namespace server
