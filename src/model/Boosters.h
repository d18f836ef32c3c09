#pragma once

#include <QDateTime>

#include "model/CurrencyType.h"
#include "platform/JsonRecord.h"

enum class BoosterType { None = 0, Purchasable = 1, Algorithmic = 2, GroupMatch = 3 };

struct BoostedCurrency {
  CurrencyType type = CurrencyType::None;
  float coefficient = 0;  // a factor; for the event currency of a group match, an amount added

  JSON_FIELDS(BoostedCurrency, type, coefficient)
};

// Multiplies for a while what a player earns online.
struct Booster {
  int id = 0;
  QList<BoostedCurrency> boostedCurrencies;
  float duration = 0;  // seconds
  int index = 0;       // the shop's order; of a group match, the number of players
  BoosterType type = BoosterType::None;
  QDateTime expirationDate;  // local, as the next; invalid for one that doesn't run
  QDateTime activationDate;

  // Bought ones only:
  double price = 0;
  QString displayPrice;
  QString sku;
  int packageID = 0;

  JSON_FIELDS(Booster, id, boostedCurrencies, duration, index, type, expirationDate, activationDate, price,
              displayPrice, sku, packageID)
};

struct PurchasableBooster : Booster {};
