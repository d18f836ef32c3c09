#pragma once

#include <QtGlobal>

namespace server {

// How much the server's own players do beside playing matches.
enum class BotLife {
  None,     // they are seen nowhere else
  Answers,  // they are online, and answer who befriends, invites or writes to them
  Lively,   // they also come forward by themselves
};

struct ServerOptions {
  quint16 port = 0;  // 0: any that is free
  int startLevel = 1;
  qint64 coins = 2000;
  qint64 gems = 20;
  int daysAway = 0;  // since their last visit; 0: they are new
  BotLife life = BotLife::None;
  bool season = false;  // offers, the tournament, news and daily gifts
  int roaming = 0;      // seconds after which the players' network changes, again and again; 0: it stays
  int careless = 0;     // of a hundred answers, so many are lost or late, or come twice
  quint32 seed = 0;     // of what happens by chance; 0: another one each time
};

}  // namespace server
