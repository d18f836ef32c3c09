#include "screens/cosmetics/CosmeticItem.h"

#include "frame/ClientCoordinator.h"
#include "platform/EnumName.h"
#include "screens/home/HomeTabs.h"
#include "screens/shopitem/Popup_ShopAvatarItem.h"
#include "screens/shopitem/Popup_ShopBannerItem.h"
#include "screens/shopitem/Popup_ShopBoardItem.h"
#include "screens/shopitem/Popup_ShopChatItem.h"
#include "screens/shopitem/Popup_ShopDiceItem.h"
#include "screens/shopitem/Popup_ShopFrameItem.h"
#include "screens/shopitem/Popup_ShopPieceItem.h"
#include "screens/shopitem/Popup_ShopStickerItem.h"
#include "services/audio/AudioManager.h"
#include "services/texts/Amounts.h"
#include "services/texts/LudoExtension.h"

void CosmeticItem::Setup(const PackageData& package, CosmeticAssetState state) {
  if (package.type != type)
    return GlobalLogger::LogError("Setup packageData.type is not valid among " + EnumName(type) +
                                  " items. type:" + EnumName(package.type));
  const bool isPriced = state == Locked && package.IsPurchasable;
  if (isPriced && package.currency == PackageCurrency::None)
    return GlobalLogger::LogError("packageData.currency is None. packageId:" + QString::number(package.id));

  Qt::beginPropertyUpdateGroup();  // pictures that stay the same aren't drawn anew
  packageData = package;
  cosmeticState = state;
  rarity = std::clamp(int(package.rarity), int(Rarity::Standard), int(Rarity::Legendary));
  rarityName = LudoExtension::ToFixFarsi(LudoExtension::GetRarityName(package.rarity));
  isPurchasable = package.IsPurchasable;
  coinIcon = package.currency == PackageCurrency::Coin;
  priceText = AmountText(package.price);
  ShowCosmetic(type, package.index);
  ready = true;
  Qt::endPropertyUpdateGroup();
}

template <class T>
void CosmeticItem::Open(auto... refreshes) {
  const bool isInEditor =
      type == PackageType::Avatar || type == PackageType::Banner || type == PackageType::Frame;
  const QPointer self(this);
  const auto succeeded = [self] {
    if (!self) return;
    self->cosmeticState = UnLocked;
    self->refresh();
  };
  const auto failed = [self] {
    if (self) self->ProccessFail();
  };
  Coordinator().OpenPopup<T>(isInEditor)->Setup(packageData, succeeded, failed, refreshes...);
}

void CosmeticItem::OpenShopItem() {
  if (!ready) return;
  AudioManager::Instance().Play("BUTTON");
  const std::function<void()> putOn = [self = QPointer(this)] {
    if (self) self->refresh();
  };
  const std::function<void(PackageType)> putOnOfKind = [putOn](PackageType) { putOn(); };
  switch (type) {
    case PackageType::Dice:
      return Open<Popup_ShopDiceItem>(putOnOfKind);
    case PackageType::Piece:
      return Open<Popup_ShopPieceItem>(putOnOfKind);
    case PackageType::Board:
      return Open<Popup_ShopBoardItem>(putOnOfKind);
    case PackageType::Sticker:
      return Open<Popup_ShopStickerItem>();
    case PackageType::Chatpack:
      return Open<Popup_ShopChatItem>();
    case PackageType::Avatar:
      return Open<Popup_ShopAvatarItem>(putOn);
    case PackageType::Banner:
      return Open<Popup_ShopBannerItem>(putOn);
    case PackageType::Frame:
      return Open<Popup_ShopFrameItem>(putOn);
    default:
      return;
  }
}

void CosmeticItem::ProccessFail() {
  OpenShopFor(CurrencyType(packageData.currency));
}
