#include "screens/shopitem/Popup_ShopBannerItem.h"

#include "services/assets/CosmeticLoader.h"

void Popup_ShopBannerItem::LoadItem() {
  const auto preview = [this](const BannerCosmeticAsset& asset) { bannerImage = asset.GetSprite(); };
  Cosmetics()->GetBannerData(packageData.index, WhenLoaded(preview));
}
