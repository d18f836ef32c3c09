#pragma once

#include "screens/shopitem/BasePopupShopCosmeticItem.h"

// An avatar, large.
class Popup_ShopAvatarItem : public BasePopupShopCosmeticItem {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  VIEW(QUrl, avatarImage);

  Popup_ShopAvatarItem() : BasePopupShopCosmeticItem(PackageType::Avatar) {}

  void Setup(const PackageData& item, Action succeeded, Action failed, Action refresh) {
    Open(item, std::move(succeeded), std::move(failed), WhateverKind(std::move(refresh)));
  }

 private:
  void LoadItem() override;
};
