#include "match/reactions/PackPage.h"

#include "frame/ClientCoordinator.h"
#include "frame/purchases/CoinsAndGems.h"
#include "model/EventBroker.h"
#include "platform/GlobalLogger.h"
#include "platform/HttpStatus.h"
#include "services/analytics/BIManager.h"
#include "services/audio/AudioManager.h"
#include "services/texts/UtilityService.h"

void PackPage::ShowPrice() {
  RefreshLock();
  if (!lockGo) return;
  Events()->ProfileChanged.Add(this, [this] { RefreshLock(); });
  if (packageData.currency == PackageCurrency::None)
    return GlobalLogger::LogError("Not implemented: a price in no currency, of " + packageData.name);
  priceText = QString::number(packageData.price);
  priceIcon = packageData.currency == PackageCurrency::Gem ? "gem" : "coin";
}

void PackPage::PriceButton() {
  AudioManager::Instance().Play("BUTTON");
  const QPointer self(this);
  const auto unlock = [self] {
    if (self) self->lockGo = false;
  };
  const auto offerCurrency = [self] {
    if (self) self->ProcessFailPurchase();
  };
  OpenShop(unlock, offerCurrency);
}

// Whoever couldn't pay is offered as many coins or gems as the pack costs, and then gets it.
void PackPage::ProcessFailPurchase() {
  const auto type = ShopItemType(packageData.currency);
  Coordinator().Flows().OpenDynamicShopOffer(
      type, UtilityService::GetBundleToPurchaseThisAmount(packageData.price, type),
      [self = QPointer(this)] {
        if (self) self->BuyButton();
      },
      [] {});
}

void PackPage::BuyButton() {
  Launch("buying a pack", Buy());
}

QCoro::Task<> PackPage::Buy() {
  const QPointer self(this);
  const PackageData pack = packageData;
  const Settled bought = co_await BuyCosmetic(*KindOf(pack.type), pack);
  if (!bought) {
    GlobalLogger::Log(HttpStatusName(bought.status));
    co_return Coordinator().ShowNotice(WhyNotBought(bought));
  }
  if (!self || bought.isShared) co_return;
  const QString packName = pack.name.mid(pack.name.indexOf('_') + 1);
  ReportPurchase(packName);
  Analytics()->GameAnalyticsDesign("Purchase-Cosmetics", EnumName(pack.type), packName,
                                   EnumName(pack.rarity));
}
