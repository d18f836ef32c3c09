#pragma once

#include "screens/shopitem/BasePopupShopCosmeticItem.h"

// A banner, as wide as it will stand behind the player's name.
class Popup_ShopBannerItem : public BasePopupShopCosmeticItem {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  VIEW(QUrl, bannerImage);

  Popup_ShopBannerItem() : BasePopupShopCosmeticItem(PackageType::Banner) {}

  void Setup(const PackageData& item, Action succeeded, Action failed, Action refresh) {
    Open(item, std::move(succeeded), std::move(failed), WhateverKind(std::move(refresh)));
  }

 private:
  void LoadItem() override;
};
