#pragma once

#include "screens/shopitem/BasePopupShopCosmeticItem.h"

// A board on the ground on which it is played.
class Popup_ShopBoardItem : public BasePopupShopCosmeticItem {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  VIEW(QUrl, boardImage);
  VIEW(QUrl, boardGameBackgroundImage);

  Popup_ShopBoardItem() : BasePopupShopCosmeticItem(PackageType::Board) {}

  void Setup(const PackageData& item, Action succeeded, Action failed, Refresh refresh) {
    Open(item, std::move(succeeded), std::move(failed), std::move(refresh));
  }

 private:
  void LoadItem() override;
};
