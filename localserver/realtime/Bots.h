#pragma once

#include "engine/MatchState.h"
#include "localserver/Accounts.h"
#include "localserver/realtime/Users.h"

namespace server {

// Players who are always there. They have accounts and cards like everybody else.
class Bots {
 public:
  Bots(Users& users, Accounts& accounts) : users(users), accounts(accounts) {}

  MatchPlayer Next();

 private:
  MatchPlayer Create(int number);

  Users& users;
  Accounts& accounts;
  QList<MatchPlayer> known;
  int calls = 0;
};

}  // namespace server
