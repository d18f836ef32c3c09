/*
 * Offers a single bundle and sees its purchase through. Setup keeps the bundle and the caller's
 * two actions, BuyButton starts Buy, and Buy runs the action that fits the result before it closes
 * the popup.
 */
#include "screens/shop/Popup_DynamicShopOffer.h"

#include "frame/ClientCoordinator.h"
#include "frame/purchases/Purchases.h"
#include "platform/Guarded.h"
#include "services/analytics/BIManager.h"
#include "services/assets/AssetLoader.h"
#include "services/audio/AudioManager.h"
#include "services/texts/Amounts.h"
#include "services/texts/UtilityService.h"

void Popup_DynamicShopOffer::Setup(ShopItemType, const std::optional<BundleData>& bundle, Action succeeded,
                                   Action failed) {
  if (!bundle) return TakeAway();
  Appear();
  Analytics()->GameAnalyticsDesign("Shop", "Step_1_ShopOpen", "Popup_DynamicShopOffer");
  data = *bundle;
  succeededAction = std::move(succeeded);
  failureAction = std::move(failed);
  bundleNameText = LudoExtension::ToFixFarsi(Texts()->GetShopItemLocalizedString(EnumName(data.iconId)));
  bundleImage = ServiceLocator::Find<AssetLoader>()->GetShopIconSprite(data.iconId);
  // Only the first reward is shown; `value(0)` gives a default one where the bundle has none.
  amountText = AmountText(data.rewards.value(0).amount);
  buyPriceText = Purchases::PriceText(data.displayPrice, data.price);
}

void Popup_DynamicShopOffer::BuyButton() {
  if (!IsOpen()) return;
  AudioManager::Instance().Play("BUTTON");
  Launch("a purchase in need", Buy());
}

// The purchase may outlive this popup: its caller hears of it all the same.
QCoro::Task<> Popup_DynamicShopOffer::Buy() {
  const auto purchases = ServiceLocator::Find<Purchases>();
  // A second press during a purchase ends here, without running either action.
  if (purchases->IsBuying()) co_return;
  const QPointer self(this);
  // Copied before the wait, as the members go with the popup.
  const Action succeeded = succeededAction, failed = failureAction;
  const Load shown = purchase.Begin();
  const bool isGranted = co_await purchases->Buy(data.sku, RewardsOf(data));
  const auto text = [](const char* key) { return Texts()->GetGeneralLocalizedString(key); };
  if (isGranted) Coordinator().ShowMessage(text("issue_with_purchase"), text("thanks_for_purchase"), true, 1);
  if (const Action& action = isGranted ? succeeded : failed) action();
  // Comes last and only if the popup still exists; the message and the action before it don't need
  // it.
  if (self) self->Close();
}
