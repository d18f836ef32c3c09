#include "screens/shopitem/Popup_ShopPieceItem.h"

#include "services/assets/CosmeticLoader.h"

void Popup_ShopPieceItem::LoadItem() {
  const auto preview = [this](const PieceCosmeticAsset& asset) { pieceImageList = asset.GetSpriteList(); };
  Cosmetics()->GetPieceData(packageData.index, WhenLoaded(preview));
}
