#pragma once

#include "localserver/ServerOptions.h"
#include "localserver/life/ClanMates.h"
#include "localserver/life/Friendships.h"
#include "localserver/life/PartyHosts.h"
#include "localserver/realtime/Realtime.h"

namespace server {

// The server's own players as company for whoever plays: all that a single person needs to see every screen
// alive.
class Life : public QObject {
 public:
  Life(Realtime& realtime, BotLife kind);

  Residents residents;
  PartyGuests guests;
  PartyHosts hosts;
  Friendships friendships;
  ClanMates clanMates;

 private:
  void Meet(const QString& userId);  // a player who came for the first time
  void AddSupporters();
  void Wander();
  void Visit(const QString& userId, int round);
  void RewardForClan(const QString& userId);

  Realtime& realtime;
  std::set<QString> met, rewarded;  // by user id
};

}  // namespace server
