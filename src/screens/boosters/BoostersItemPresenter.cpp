#include "screens/boosters/BoostersItemPresenter.h"

#include "frame/ClientCoordinator.h"
#include "frame/popups/Popup_Tutorial.h"
#include "frame/purchases/Purchases.h"
#include "model/GameConfigurationManager.h"
#include "platform/EnumName.h"
#include "services/assets/AssetLoader.h"
#include "services/audio/AudioManager.h"
#include "services/texts/Amounts.h"
#include "services/texts/UtilityService.h"

static QUrl IconOf(CurrencyType currency) {
  const auto pictures = ServiceLocator::Find<AssetLoader>();
  switch (currency) {
    case CurrencyType::Coin:
      return pictures->GetShopIconSprite(ShopIconType::Coin_01);
    case CurrencyType::Gem:
      return pictures->GetShopIconSprite(ShopIconType::Gem_01);
    case CurrencyType::CRC:
      return pictures->GetCRC();
    case CurrencyType::XP:
      return pictures->GetXP();
    default:
      return {};
  }
}

void BoostedCurrencyItemPresenter::Setup(const BoostedCurrency& boostedCurrency, BoosterType boosterType) {
  const auto& [currency, coefficient] = boostedCurrency;
  const bool isAdded = currency == CurrencyType::CRC && boosterType == BoosterType::GroupMatch;
  iconItemImage = IconOf(currency);
  coefficientText = AmountText(coefficient, isAdded ? "+" : "X");
}

void BoostersItemPresenter::Setup(const Booster& booster, PurchaseAction newPurchaseAction) {
  data = booster;
  purchaseAction = std::move(newPurchaseAction);
  const auto pictures = ServiceLocator::Find<AssetLoader>();
  type = EnumName(booster.type);
  iconBooster = pictures->GetBoosterSprite(booster.type, booster.index);
  iconBoosterBackground = pictures->GetBoosterBackSprite(booster.type);
  ShowBoosts();
  FixedCards(int(booster.boostedCurrencies.size()));

  const auto texts = Texts();
  purchaseButton = booster.type == BoosterType::Purchasable && purchaseAction;
  infoText =
      booster.type == BoosterType::GroupMatch    ? texts->GetGeneralLocalizedString("double_rewards_friends")
      : booster.type == BoosterType::Algorithmic ? texts->GetGeneralLocalizedString("cash_tournament_ended")
                                                 : QString();
  durationText = purchaseButton ? BoosterLength(double(booster.duration) / 3600) : QString();
  price = Purchases::PriceText(booster.displayPrice, booster.price);
}

// The tournament's points are only earned while it runs.
void BoostersItemPresenter::ShowBoosts() {
  boosts.Clear();
  for (const BoostedCurrency& currency : data.boostedCurrencies) {
    if (IconOf(currency.type).isEmpty()) continue;
    if (currency.type == CurrencyType::CRC && !Configuration()->TournamentRuns()) continue;
    auto* line = new BoostedCurrencyItemPresenter;
    line->Setup(currency, data.type);
    boosts.Append(line);
  }
}

// Cards that stand side by side look alike, whether or not all of their lines are shown.
void BoostersItemPresenter::FixedCards(int itemCount) {
  if (itemCount >= 2 && itemCount <= 4) spacing = 18;
}

void BoostersItemPresenter::OnPurchaseButton() {
  AudioManager::Instance().Play("BUTTON");
  if (purchaseAction) purchaseAction(data);
}

void BoostersItemPresenter::OnInfoButton() {
  AudioManager::Instance().Play("BUTTON");
  const CascadeTutorial tutorial = data.type == BoosterType::GroupMatch ? CascadeTutorial::GroupMatchBooster
                                   : data.type == BoosterType::Algorithmic
                                       ? CascadeTutorial::AlgorithmicBooster
                                       : CascadeTutorial::PurchaseableBooster;
  Coordinator().OpenPopup<Popup_Tutorial>(true)->Setup(tutorial);
}
