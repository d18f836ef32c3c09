#pragma once

#include "screens/shopitem/BasePopupShopCosmeticItem.h"

// A frame, tried on round the player's own face.
class Popup_ShopFrameItem : public BasePopupShopCosmeticItem {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  VIEW(QUrl, frameImage);
  VIEW(QUrl, avatarImage);

  Popup_ShopFrameItem() : BasePopupShopCosmeticItem(PackageType::Frame) {}

  void Setup(const PackageData& item, Action succeeded, Action failed, Action refresh) {
    Open(item, std::move(succeeded), std::move(failed), WhateverKind(std::move(refresh)));
  }

 private:
  void LoadItem() override;
};
