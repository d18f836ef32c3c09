#include "screens/boosters/Popup_BoosterPurchasable.h"

#include "backend/data/DependencyHandler.h"
#include "frame/ClientCoordinator.h"
#include "frame/popups/Popup_Tutorial.h"
#include "frame/purchases/Purchases.h"
#include "model/GameConfigurationManager.h"
#include "platform/Guarded.h"
#include "screens/shop/Popup_PurchaseVerified.h"
#include "services/audio/AudioManager.h"

void Popup_BoosterPurchasable::Setup() {
  Appear();
  const auto purchases = ServiceLocator::Find<Purchases>();
  for (PurchasableBooster& booster : Configuration()->purchaseableBoosters) {
    purchases->RefreshPrice(booster);
    auto* card = new BoostersItemPresenter;
    card->Setup(booster, [this](const Booster& wanted) { Launch("buying a booster", Purchase(wanted)); });
    boosters.Append(card);
  }
}

// A booster is sold as a bundle that holds nothing else; its amount is in whole hours.
static BundleData BundleOf(const Booster& booster) {
  BundleData bundle;
  bundle.bundle_id = booster.packageID;
  bundle.sku = booster.sku;
  bundle.price = booster.price;
  bundle.priority = booster.index;
  bundle.rewards = {{CurrencyType::PurchaseableBooster, int(booster.duration / 3600)}};
  return bundle;
}

// What was paid for arrives, also when this popup has closed meanwhile.
QCoro::Task<> Popup_BoosterPurchasable::Purchase(Booster booster) {
  const auto purchases = ServiceLocator::Find<Purchases>();
  if (purchases->IsBuying()) co_return;
  const Load load = loads.Begin();
  const BundleData bundle = BundleOf(booster);
  const bool isGranted = co_await purchases->Buy(bundle);
  if (!isGranted) co_return;
  co_await DependencyHandler::NotifyBoosterClaimed();
  QList<BasicReward> rewards;
  for (const BundleReward& reward : bundle.rewards) rewards += BasicReward{reward, bundle.priority, 1};
  Coordinator().OpenPopup<Popup_PurchaseVerified>(true)->Setup(rewards);
}

void Popup_BoosterPurchasable::OnClickInfoButton() {
  AudioManager::Instance().Play("BUTTON");
  Coordinator().OpenPopup<Popup_Tutorial>(true)->Setup(CascadeTutorial::PurchaseableBooster);
}
