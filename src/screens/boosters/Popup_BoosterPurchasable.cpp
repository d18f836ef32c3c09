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

// What was paid for arrives, also when this popup has closed meanwhile.
QCoro::Task<> Popup_BoosterPurchasable::Purchase(Booster booster) {
  const auto purchases = ServiceLocator::Find<Purchases>();
  if (purchases->IsBuying()) co_return;
  const Load load = loads.Begin();
  const BundleReward hours{CurrencyType::PurchaseableBooster, int(booster.duration / 3600)};
  const QList<BasicReward> rewards{{hours, booster.index, 1}};
  const bool isGranted = co_await purchases->Buy(booster.sku, rewards);
  if (!isGranted) co_return;
  co_await DependencyHandler::NotifyBoosterClaimed();
  Coordinator().OpenPopup<Popup_PurchaseVerified>(true)->Setup(rewards);
}

void Popup_BoosterPurchasable::OnClickInfoButton() {
  AudioManager::Instance().Play("BUTTON");
  Coordinator().OpenPopup<Popup_Tutorial>(true)->Setup(CascadeTutorial::PurchaseableBooster);
}
