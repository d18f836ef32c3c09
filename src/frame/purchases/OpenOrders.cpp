#include "frame/purchases/OpenOrders.h"

#include "model/AccountManager.h"
#include "platform/GuardedList.h"
#include "platform/Settings.h"

static GuardedList<Order> Stored() {
  GuardedList<Order> orders;
  const QString text = KeyValueStore::Instance().Get(Settings::OpenOrders);
  if (!text.isEmpty()) Guarded("open orders", [&] { ReadJsonText(text, orders); });
  return orders;
}

static void Store(const QList<Order>& orders) {
  KeyValueStore::Instance().Set(Settings::OpenOrders, orders.isEmpty() ? QString() : ToJsonText(orders));
  KeyValueStore::Instance().Save();
}

QList<Order> OpenOrders::OfPlayer() {
  QList<Order> own = Stored();
  own.removeIf([player = Account()->Id()](const Order& order) { return order.player != player; });
  return own;
}

void OpenOrders::Remember(const Order& order) {
  Store(Stored() + QList<Order>{order});
}

void OpenOrders::Settle(const Order& settled) {
  QList<Order> orders = Stored();
  orders.removeIf([&](const Order& order) { return order.number == settled.number; });
  Store(orders);
}
