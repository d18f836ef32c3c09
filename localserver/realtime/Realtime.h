#pragma once

#include "localserver/realtime/Donations.h"
#include "localserver/realtime/Friends.h"
#include "localserver/realtime/Greeting.h"
#include "localserver/realtime/Parties.h"
#include "localserver/realtime/PlayerCalls.h"
#include "localserver/realtime/Rewards.h"

namespace server {

// The realtime half of the local server: one class a concern, over the hub that all of them answer through.
struct Realtime {
  explicit Realtime(Backend& backend) : backend(backend) {}

  Backend& backend;  // the same players have their accounts there
  RealtimeHub hub;
  Users users{hub};
  Storage storage{hub};
  Matches matches{hub, users, backend};
  Matchmaker matchmaker{hub, matches};
  Parties parties{hub, matchmaker};
  Notifications notifications{hub};
  Friends friends{hub, users, notifications};
  Chat chat{hub, users, notifications};
  Groups groups{hub, users, notifications, chat};
  Leaderboards leaderboards{hub};
  PlayerCalls playerCalls{hub, users, notifications};
  RewardState rewardState{users, backend.accounts, storage, notifications};
  Rewards rewards{hub, users, backend, notifications, rewardState};
  Greeting greeting{hub, users, backend.accounts, notifications, rewardState};
  Clans clans{hub, matches, notifications, chat, groups, leaderboards};
  Donations donations{hub, users, backend.accounts, notifications, chat, groups, clans};
};

}  // namespace server
