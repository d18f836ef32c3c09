#include "frame/purchases/Purchases.h"

#include <QLocale>

#include "backend/data/DependencyHandler.h"
#include "backend/requests/StandInPurchase.h"
#include "backend/session/OwnProfile.h"
#include "frame/ClientCoordinator.h"
#include "frame/purchases/CoinsAndGems.h"
#include "frame/purchases/Gifts.h"
#include "model/GameConfigurationManager.h"
#include "model/Owed.h"
#include "platform/Pause.h"
#include "platform/Settings.h"
#include "platform/Told.h"
#include "services/texts/DrawnText.h"
#include "services/texts/Localization.h"
#include "services/texts/LudoExtension.h"

QList<BasicReward> RewardsOf(const BundleData& bundle) {
  QList<BasicReward> rewards;
  for (const BundleReward& reward : bundle.rewards) rewards += BasicReward{reward};
  return rewards;
}

// Whoever asks too often, or isn't signed in, hears nothing of the order.
static bool IsVerdict(int status) {
  return status / 100 == 2 || (status / 100 == 4 && status != 401 && status != 408 && status != 429);
}

// An order is granted once, so the server may be asked for it again, and is, until it has said yes or no. To
// who has paid: another account may have signed in meanwhile.
static QCoro::Task<Settled> Grant(Order order) {
  int status = 0;
  for (const double pause : {0, 2}) {
    co_await Pause(pause);
    if (order.player != Account()->Id()) co_return Settled();
    status = StatusOf(co_await Ask(std::make_shared<StandInPurchaseRequest>(order.sku, order.number)));
    if (IsVerdict(status)) break;
  }
  if (!IsVerdict(status)) co_return Settled{Ending::Unknown, status};
  OpenOrders::Settle(order);
  co_await Profile()->Renew();
  co_return Settled{status / 100 == 2 ? Ending::Done : Ending::Refused, status};
}

// The packs of a chain share their number in the store, and differ in what they bring.
static std::optional<Order> PaidBefore(const QString& sku, const QList<BasicReward>& rewards) {
  for (const Order& paid : OpenOrders::OfPlayer())
    if (paid.sku == sku && paid.rewards == rewards) return paid;
  return std::nullopt;
}

QCoro::Task<bool> Purchases::Buy(QString sku, QList<BasicReward> rewards, Truth isThere) {
  if (isBuying) co_return false;
  const auto self = shared_from_this();
  isBuying = true;
  const auto end = qScopeGuard([this] { isBuying = false; });
  std::optional<Order> order = PaidBefore(sku, rewards);
  if (!order && isThere) {
    const auto account = Account();
    const std::optional<bool> known = co_await Learn(isThere);
    if (account != Account()) co_return false;
    if (!known) Coordinator().ShowNotice(WhyNotBought(Settled()));
    if (!known || *known) co_return known.has_value();
  }
  if (!order) order = co_await Pay(sku, rewards);
  if (!order) co_return false;
  const Settled granted = co_await Grant(*order);
  if (!granted) Coordinator().ShowNotice(WhyNotBought(granted));
  if (granted.ending == Ending::Unknown) Launch("late purchases", DeliverLate());
  co_return bool(granted);
}

QCoro::Task<std::optional<Order>> Purchases::Pay(QString sku, QList<BasicReward> rewards) {
  Order order{{}, Account()->Id(), sku, rewards};
  const auto buy = [this, sku](const auto& tell) { store->Buy(sku, tell); };
  order.number = (co_await Told<QString>(buy)).value_or(QString());
  if (order.number.isEmpty()) co_return std::nullopt;
  OpenOrders::Remember(order);
  co_return order;
}

QCoro::Task<> Purchases::DeliverLate() {
  const auto self = shared_from_this();
  if (std::exchange(isDelivering, true)) co_return;
  const auto end = qScopeGuard([this] { isDelivering = false; });
  const auto account = Account();
  for (const double pause : growingPauses) {
    const QList<Order> open = OpenOrders::OfPlayer();
    if (open.isEmpty() || account != Account()) break;  // after a reset, the new home asks
    for (const Order& order : open)
      if (!isBuying) co_await Deliver(order);
    co_await Pause(pause);
  }
}

// What the special offer held isn't offered again.
static QCoro::Task<> NoteSpecialOffer(QString sku) {
  co_await DependencyHandler::GetSpecialOfferPackages();  // at the start they are on their way
  const auto& offered = Configuration()->SpecialOfferTimeBased;
  if (offered && offered->bundleData.sku == sku)
    Owed::Remember(Settings::SpecialOfferPaidBy(offered->shopPackageName));
}

QCoro::Task<> Purchases::Deliver(Order order) {
  isBuying = true;
  const auto end = qScopeGuard([this] { isBuying = false; });
  const Settled granted = co_await Grant(order);
  if (!granted) co_return;
  co_await NoteSpecialOffer(order.sku);
  co_await DependencyHandler::NotifyBoosterClaimed(order.rewards);
  Gifts::Open(order.rewards);
}

QString Purchases::PriceText(const QString& displayPrice, double price) {
  if (!displayPrice.isEmpty() || Configuration()->IsForeign()) return DrawnText::AsWritten(displayPrice);
  return TomanText(qint64(price));
}

// Whoever plays in English may not know the Persian letters.
QString Purchases::TomanText(qint64 price) {
  if (!LudoExtension::CheckPerserveNumber())
    return LudoExtension::ToFixFarsi(LudoExtension::TomanPrice(price));
  return QLocale(QLocale::English).toString(price) + " " + Localization::Instance().Find("Screens", "toman");
}

void Purchases::RefreshPrice(PurchasableBooster& booster) const {
  const StorePrice known = store->PriceOf(booster.sku);
  if (known.price > 0) booster.price = known.price;
  if (!known.text.isEmpty()) booster.displayPrice = known.text;
}
