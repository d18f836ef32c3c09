#pragma once

#include "screens/shopitem/BasePopupShopCosmeticItem.h"

// The ten stickers of a pack.
class Popup_ShopStickerItem : public BasePopupShopCosmeticItem {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  VIEW(QList<QUrl>, stickerImagesList);

  Popup_ShopStickerItem() : BasePopupShopCosmeticItem(PackageType::Sticker) {}

  void Setup(const PackageData& item, Action succeeded, Action failed) {
    Open(item, std::move(succeeded), std::move(failed));
  }

 private:
  void LoadItem() override;
};
