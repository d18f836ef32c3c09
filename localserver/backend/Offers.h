#pragma once

#include "localserver/backend/Routes.h"

namespace server {

// What is sold for a limited time only: one large offer, and two chains of packs, of which some are free.
class Offers {
 public:
  Offers(Routes& routes, const QString& address);

  bool areOpen = false;

  // The next pack of a chain, as "items" and "boosters". Refuses with 409 when all are taken, with 402 when
  // it must be bought.
  JsonNode TakeFreePack(PlayerAccount& player, const QString& offer) const;
  bool Buy(PlayerAccount& player, const QString& sku) const;  // what was paid for; false: it is none of these

  static constexpr const char* rolling = "RollingOffer_Lanterns";
  static constexpr const char* welcome = "WelcomeOffer";
  static constexpr const char* special = "SpecialOffer_Night";

 private:
  JsonNode Special(const QString& language) const;
  JsonNode Chain(int id, const QString& name, int price, const QString& language) const;

  const QString& address;
  const qint64 opened;
};

}  // namespace server
