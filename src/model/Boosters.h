#pragma once

#include <QDateTime>

#include "model/CurrencyType.h"
#include "platform/JsonRecord.h"

enum class BoosterType { None = 0, Purchasable = 1, Algorithmic = 2, GroupMatch = 3 };

struct BoostedCurrency {
  CurrencyType type = CurrencyType::None;
  float coefficient = 0;  // a factor; for the event currency of a group match, an amount added

  static constexpr auto Fields() {
    return std::tuple(JsonField("type", &BoostedCurrency::type),
                      JsonField("coefficient", &BoostedCurrency::coefficient));
  }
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

  static constexpr auto Fields() {
    return std::tuple(
        JsonField("id", &Booster::id), JsonField("boostedCurrencies", &Booster::boostedCurrencies),
        JsonField("duration", &Booster::duration), JsonField("index", &Booster::index),
        JsonField("type", &Booster::type), JsonField("expirationDate", &Booster::expirationDate),
        JsonField("activationDate", &Booster::activationDate), JsonField("price", &Booster::price),
        JsonField("displayPrice", &Booster::displayPrice), JsonField("sku", &Booster::sku),
        JsonField("packageID", &Booster::packageID));
  }
};

struct PurchasableBooster : Booster {};
