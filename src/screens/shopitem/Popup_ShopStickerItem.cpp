#include "screens/shopitem/Popup_ShopStickerItem.h"

#include "services/assets/CosmeticLoader.h"

void Popup_ShopStickerItem::LoadItem() {
  const auto preview = [this](const StickerCosmeticAsset& pack) {
    QList<QUrl> pictures;
    for (int number = int(StickerNumber::Sticker_01); number <= int(StickerNumber::Sticker_10); ++number) {
      const auto sticker = pack.GetStickerAsset(StickerNumber(number));
      pictures += sticker ? sticker->GetSprite() : QUrl();
    }
    stickerImagesList = pictures;
  };
  Cosmetics()->GetStickerData(packageData.index, WhenLoaded(preview));
}
