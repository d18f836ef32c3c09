#pragma once

#include "localserver/Accounts.h"
#include "localserver/realtime/Referee.h"
#include "localserver/realtime/Users.h"

namespace server {

// Players who are always there. They have accounts and cards like everybody else.
class Bots {
 public:
  Bots(Users& users, Accounts& accounts) : users(users), accounts(accounts) {}

  MatchSeat Next();

 private:
  MatchSeat Create(int number);

  Users& users;
  Accounts& accounts;
  QList<MatchSeat> known;
  int calls = 0;
};

}  // namespace server
