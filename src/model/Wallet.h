#pragma once

#include "model/CurrencyType.h"
#include "platform/OrderedMap.h"

// A player's balances. It sets no lower bound.
class Wallet {
 public:
  Wallet();

  qint64 GetCurrency(CurrencyType type) const { return amounts.Get(type, 0); }
  qint64 SetCurrency(CurrencyType type, qint64 value) { return amounts[type] = value; }
  qint64 AddCurrency(CurrencyType type, qint64 value) { return amounts[type] += value; }

  const OrderedMap<CurrencyType, qint64>& wallet() const { return amounts; }

 private:
  OrderedMap<CurrencyType, qint64> amounts;
};
