#pragma once

#include <QCoro/QCoroTask>

#include "backend/session/Spending.h"
#include "frame/purchases/OpenOrders.h"
#include "model/Boosters.h"
#include "model/Edition.h"
#include "platform/IStore.h"
#include "platform/ServiceLocator.h"

QList<BasicReward> RewardsOf(const BundleData& bundle);

// Purchases for real money. One goes on when the screen that began it has closed: what was paid for arrives,
// if need be later.
class Purchases : public IService, public std::enable_shared_from_this<Purchases> {
 public:
  explicit Purchases(std::shared_ptr<IStore> store) : store(std::move(store)) {}

  // Where it is closed, nobody is sent there, or offered its coins and gems.
  bool IsShopOpen() const { return CurrentEdition() != Edition::Publisher && store->IsActive(); }
  bool IsBuying() const { return isBuying; }  // until then another one is refused

  // Whether it was granted. The profile holds it by then, if it could be had. Whoever has paid for the same
  // before gets that, and pays nothing. What is sold once may have arrived late: `isThere` tells, and without
  // its answer nothing is paid.
  QCoro::Task<bool> Buy(QString sku, QList<BasicReward> rewards, Truth isThere = {});

  // Grants and shows what was paid for when the server couldn't be reached; asks for a while.
  QCoro::Task<> DeliverLate();

  // What a buyer reads: the store's own text, else toman. Abroad only the store knows the price.
  static QString PriceText(const QString& displayPrice, double price);
  static QString TomanText(qint64 price);
  void RefreshPrice(PurchasableBooster& booster) const;  // to what the store asks, where it tells

 private:
  QCoro::Task<std::optional<Order>> Pay(QString sku, QList<BasicReward> rewards);
  QCoro::Task<> Deliver(Order order);

  const std::shared_ptr<IStore> store;
  bool isBuying = false, isDelivering = false;
};
