#pragma once

#include "screens/shopitem/BasePopupShopCosmeticItem.h"

// The four pieces of a set, as they stand on the board.
class Popup_ShopPieceItem : public BasePopupShopCosmeticItem {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  VIEW(QList<QUrl>, pieceImageList);  // red, green, yellow, blue

  Popup_ShopPieceItem() : BasePopupShopCosmeticItem(PackageType::Piece) {}

  void Setup(const PackageData& item, Action succeeded, Action failed, Refresh refresh) {
    Open(item, std::move(succeeded), std::move(failed), std::move(refresh));
  }

 private:
  void LoadItem() override;
};
