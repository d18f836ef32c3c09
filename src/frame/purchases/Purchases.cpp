#include "frame/purchases/Purchases.h"

#include <QCoro/QCoroFuture>
#include <QLocale>
#include <QPromise>

#include "backend/session/OwnProfile.h"
#include "frame/ClientCoordinator.h"
#include "model/GameConfigurationManager.h"
#include "services/texts/DrawnText.h"
#include "services/texts/Localization.h"
#include "services/texts/LudoExtension.h"

QCoro::Task<bool> Purchases::Buy(BundleData bundle) {
  if (isBuying) co_return false;
  const auto self = shared_from_this();
  isBuying = true;
  const auto end = qScopeGuard([this] { isBuying = false; });
  const auto answer = std::make_shared<QPromise<bool>>();
  answer->start();
  QFuture<bool> paid = answer->future();
  store->Buy(bundle.sku, [answer](bool granted) {
    answer->addResult(granted);
    answer->finish();
  });
  co_await qCoro(paid).waitForFinished();
  const bool granted = paid.resultCount() > 0 && paid.result();
  if (granted) co_await Profile()->Renew();
  co_return granted;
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
