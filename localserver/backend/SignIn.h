#pragma once

#include "localserver/backend/Routes.h"
#include "localserver/backend/SentCodes.h"

namespace server {

// How players get their accounts: as guests of a device, and by codes sent to an address of theirs.
class SignIn {
 public:
  SignIn(Routes& routes, Accounts& accounts);

  SentCodes codes;

  static constexpr int emailGift = 500;  // coins, for linking an address

 private:
  using Address = QString PlayerAccount::*;

  void AddGuests(Routes& routes);
  void AddCodeSignIn(Routes& routes);
  void AddLinking(Routes& routes);
  PlayerAccount* Holder(Address address, const QString& value);

  Accounts& accounts;
};

}  // namespace server
