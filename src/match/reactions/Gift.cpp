/*
 * Shows a gift with its icon and either a price or a count of tokens, and works both out again
 * whenever the wallet changes.
 */
#include "match/reactions/Gift.h"

#include "match/reactions/DataContainer.h"
#include "model/AccountManager.h"
#include "model/EventBroker.h"
#include "model/GameConfigurationManager.h"
#include "services/assets/AssetLoader.h"
#include "services/texts/UtilityService.h"

Gift::Gift(RealtimeGiftType giftType) : type(int(giftType)), icon(DataContainer::GetGiftIcon(giftType)) {
  Events()->WalletUpdated.Add(this, [this](const Wallet& wallet) { CheckOnWalletUpdate(wallet); });
  Setup();
}

void Gift::Setup() {
  const Cost* cost = Configuration()->realtimeGiftCosts.Find(RealtimeGiftType(int(type)));
  // A gift without a configured cost keeps the price fields as they were.
  if (!cost) return;
  const BundleCost price = UtilityService::GetCostToUse(*cost);
  const QUrl sprite = ServiceLocator::Find<AssetLoader>()->GetRewardTypeSprite(price.bundleCostType);
  // Coins and gems show what the gift costs; any other currency shows how many of it the player
  // owns.
  priceObject = price.bundleCostType == CurrencyType::Coin || price.bundleCostType == CurrencyType::Gem;
  tokenObject = !priceObject;
  if (priceObject) {
    coinOrGemImage = sprite;
    priceText = QString::number(price.amount);
  } else {
    tokenImage = sprite;
    tokenAmount = QString::number(Account()->wallet->GetCurrency(price.bundleCostType));
  }
}

void Gift::CheckOnWalletUpdate(const Wallet&) {
  // The whole setup runs again, because the token count is read from the wallet.
  Guarded("price of a gift", [this] { Setup(); });
}
