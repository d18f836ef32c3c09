#include "screens/shopitem/Popup_ShopAvatarItem.h"

#include "services/assets/CosmeticLoader.h"

void Popup_ShopAvatarItem::LoadItem() {
  const auto preview = [this](const AvatarCosmeticAsset& asset) { avatarImage = asset.GetSprite(); };
  Cosmetics()->GetAvatarData(packageData.index, WhenLoaded(preview));
}
