#pragma once

#include "localserver/Accounts.h"
#include "localserver/realtime/Referee.h"
#include "localserver/realtime/Users.h"

namespace server {

// Players who are always there. They have accounts and cards like everybody else.
class Bots {
 public:
  Bots(Users& users, Accounts& accounts) : users(users), accounts(accounts) {}

  static int Count();
  MatchSeat At(int number);  // below `Count`
  MatchSeat Next() { return At(calls++ % Count()); }
  bool Has(const QString& userId) const { return userIds.contains(userId); }

 private:
  void Create();
  void Publish(int number);  // its card and statistics, as a game does

  Users& users;
  Accounts& accounts;
  QStringList userIds;  // in their order
  QList<int> accountIds;
  int calls = 0;
};

}  // namespace server
