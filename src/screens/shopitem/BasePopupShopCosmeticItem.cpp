#include "screens/shopitem/BasePopupShopCosmeticItem.h"

#include "backend/requests/Profile.h"
#include "backend/session/OwnProfile.h"
#include "frame/ClientCoordinator.h"
#include "frame/purchases/CoinsAndGems.h"
#include "platform/Guarded.h"
#include "screens/rewards/codes/Popup_Referral.h"
#include "screens/rewards/path/Popup_Progression.h"
#include "screens/shopitem/PurchaseLog.h"
#include "services/analytics/BIManager.h"
#include "services/assets/CosmeticAssets.h"
#include "services/audio/AudioManager.h"
#include "services/texts/Amounts.h"
#include "services/texts/LudoExtension.h"

void BasePopupShopCosmeticItem::Open(const PackageData& item, Action succeeded, Action failed,
                                     Refresh refresh) {
  packageData = item;
  succeededAction = std::move(succeeded);
  failureAction = std::move(failed);
  refreshInventoryAction = std::move(refresh);
  rarity = std::clamp(int(item.rarity), int(Rarity::Standard), int(Rarity::Legendary));
  Appear();
  LoadItem();
}

BasePopupShopCosmeticItem::Refresh BasePopupShopCosmeticItem::WhateverKind(Action refresh) {
  if (!refresh) return {};
  return [refresh = std::move(refresh)](PackageType) { refresh(); };
}

bool BasePopupShopCosmeticItem::ShowItem(const BaseCosmeticAsset& asset) {
  nameEn = asset.nameEn;
  titleText = LudoExtension::ToFixFarsi(kind.Word() + " " + kind.NameOf(asset.nameKey));
  const bool hasPrice = packageData.currency != PackageCurrency::None;
  if (hasPrice)
    ShowState();
  else
    GlobalLogger::LogError("packageData.currency is None");
  return hasPrice;
}

// What is owned is shown so, even when it could never be bought.
void BasePopupShopCosmeticItem::ShowState() {
  const bool isOwned = kind.IsOwned(packageData.index);
  buyButton = !isOwned && packageData.IsPurchasable;
  coinIcon = packageData.currency == PackageCurrency::Coin;
  priceText = AmountText(packageData.price);
  selectable = isOwned && kind.equipped && !kind.IsEquipped(packageData.index);
  selectButton = selectable || (!isOwned && !packageData.IsPurchasable);
}

void BasePopupShopCosmeticItem::BuyAction() {
  if (!buyButton || isBusy || IsCloseCalled) return;
  AudioManager::Instance().Play("BUTTON");
  Launch("buying a cosmetic", Buy());
}

static void ReportPurchase(const CosmeticKindOf& kind, const PackageData& item, const QString& nameEn) {
  const auto analytics = Analytics();
  analytics->GameAnalyticsResource(false, CurrencyType(item.currency), item.price, "PurchaseCosmetic", false,
                                   QStringLiteral("%1-%2").arg(kind.report, nameEn));
  analytics->GameAnalyticsDesign("Purchase-Cosmetics", EnumName(kind.type), nameEn, EnumName(item.rarity));
}

// The price is paid, though the popup may close meanwhile: the profile shall hold the item, and whoever sells
// it shall know.
QCoro::Task<> BasePopupShopCosmeticItem::Buy() {
  const QPointer self(this);
  const Action succeeded = succeededAction;
  const PackageData item = packageData;
  const CosmeticKindOf& own = kind;
  const QString name = nameEn;
  const PurchaseLog log(own.type, item);
  const Load request = requests.Begin(), wait = waits.Begin();
  log.Started();
  const Settled bought = co_await BuyCosmetic(own, item);
  if (!bought) {
    log.Refused(bought.status);
    if (self) NotBought(bought);  // what would take a closed popup's place comes no more
    co_return;
  }
  log.Bought();
  if (!bought.isShared) ReportPurchase(own, item, name);
  log.Refreshed(own.IsOwned(item.index));
  if (succeeded) succeeded();
  if (self) Close();
}

// More coins help only whom the server has told so.
void BasePopupShopCosmeticItem::NotBought(const Settled& end) {
  if (end.ending == Ending::Unknown || end.IsUntimely())
    Coordinator().ShowNotice(WhyNotBought(end));
  else if (failureAction)
    failureAction();
}

void BasePopupShopCosmeticItem::SelectAction() {
  if (!selectButton || isBusy || IsCloseCalled) return;
  AudioManager::Instance().Play("BUTTON");
  if (selectable)
    Launch("using a cosmetic", Equip());
  else
    NotPurchasableAction();
}

// Where the item is earned. Other places aren't opened from here.
void BasePopupShopCosmeticItem::NotPurchasableAction() {
  const QString source = packageData.NonPurchasableSourcePanelType;
  if (source != "Popup_Referral" && source != "Popup_Progression") return;
  Coordinator().CloseAllPopup();
  if (source == "Popup_Referral")
    Coordinator().OpenPopup<Popup_Referral>(false)->Setup();
  else
    Coordinator().OpenPopup<Popup_Progression>(false)->Setup();
}

static std::shared_ptr<ProfileRequest> EquipRequest(PackageType type, const PackageData& item) {
  if (type == PackageType::Avatar) return std::make_shared<UpdatePlayerAvatarRequest>(item.index);
  return std::make_shared<UpdatePlayerCosmeticsRequest>(item.idCurrency);
}

// Boards, dice and pieces change without a waiting mark.
static bool IsWaitedFor(PackageType type) {
  return type == PackageType::Avatar || type == PackageType::Banner || type == PackageType::Frame;
}

QCoro::Task<> BasePopupShopCosmeticItem::Equip() {
  const QPointer self(this);
  const Refresh refresh = refreshInventoryAction;
  const CosmeticKindOf& own = kind;
  const QString name = nameEn;
  const Load request = requests.Begin();
  const Load wait = IsWaitedFor(own.type) ? waits.Begin() : request;
  const auto profile = co_await Ask(EquipRequest(own.type, packageData));
  if (profile) {
    Profile()->ProcessAuthenticateResponse(*profile.record, true);
    Analytics()->GameAnalyticsDesign("Cosmetics", own.report, name,
                                     QString::number(Account()->userModel->level));
    if (refresh) refresh(own.type);
  }
  if (!self) co_return;
  if (profile)
    Close();
  else
    Coordinator().ShowError(TarnwickErrorType::InternetConnectionFail);
}
