#pragma once

#include <QCoro/QCoroTask>

#include "model/Boosters.h"
#include "model/Rewards.h"
#include "platform/IStore.h"
#include "platform/ServiceLocator.h"

// Purchases for real money. One goes on when the screen that began it has closed: what was paid for arrives.
class Purchases : public IService, public std::enable_shared_from_this<Purchases> {
 public:
  explicit Purchases(std::shared_ptr<IStore> store) : store(std::move(store)) {}

  bool IsActive() const { return store->IsActive(); }
  bool IsBuying() const { return isBuying; }  // until then another one is refused

  // Whether it was granted. The profile holds it by then, if it could be had.
  QCoro::Task<bool> Buy(BundleData bundle);

  // What a buyer reads: the store's own text, else toman. Abroad only the store knows the price.
  static QString PriceText(const QString& displayPrice, double price);
  static QString TomanText(qint64 price);
  void RefreshPrice(PurchasableBooster& booster) const;  // to what the store asks, where it tells

 private:
  const std::shared_ptr<IStore> store;
  bool isBuying = false;
};
