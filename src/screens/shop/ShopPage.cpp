#include "screens/shop/ShopPage.h"

#include "frame/ClientCoordinator.h"
#include "frame/purchases/Purchases.h"
#include "model/GameConfigurationManager.h"
#include "platform/Guarded.h"
#include "screens/shop/Popup_PurchaseVerified.h"
#include "services/analytics/BIManager.h"
#include "services/audio/AudioManager.h"

void ShopPage::Setup() {
  ClearShop();
  offered = ServiceLocator::Find<Purchases>()->IsShopOpen();
  if (offered) InitializeShop(Configuration()->Bundles);
}

void ShopPage::ClearShop() {
  coinsContent.Clear();
  gemsContent.Clear();
}

void ShopPage::InitializeShop(const QList<BundleData>& bundles) {
  Analytics()->GameAnalyticsDesign("Shop", "Step_1_ShopOpen", "ShopPage");
  for (const BundleData& bundle : bundles) {
    if (bundle.bundle_type == ShopItemType::Package) continue;
    if (bundle.bundle_type != ShopItemType::Coin && bundle.bundle_type != ShopItemType::Gem) {
      GlobalLogger::LogError("Not implemented: a bundle of no kind, " + bundle.sku);
      continue;
    }
    auto* tile = new ShopUiItem;
    tile->Setup(bundle);
    auto& stall = tile->coins ? coinsContent : gemsContent;
    stall.Insert(std::clamp(bundle.priority, 0, stall.size()), tile);
  }
}

void ShopPage::PurchaseButton(ShopUiItem* tile) {
  AudioManager::Instance().Play("BUTTON");
  Launch("a purchase in the shop", Buy(tile->data));
}

// It goes on when the page has closed: whoever has paid is shown what he got, wherever he is by then.
QCoro::Task<> ShopPage::Buy(BundleData bundle) {
  const auto purchases = ServiceLocator::Find<Purchases>();
  if (purchases->IsBuying()) co_return;
  const Load shown = purchase.Begin();
  const QList<BasicReward> rewards = RewardsOf(bundle);
  const bool isGranted = co_await purchases->Buy(bundle.sku, rewards);
  if (isGranted) Coordinator().OpenPopup<Popup_PurchaseVerified>(true)->Setup(rewards);
}
