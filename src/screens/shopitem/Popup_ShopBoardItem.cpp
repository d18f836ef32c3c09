#include "screens/shopitem/Popup_ShopBoardItem.h"

#include "services/assets/CosmeticLoader.h"

void Popup_ShopBoardItem::LoadItem() {
  const auto preview = [this](const BoardCosmeticAsset& board) {
    boardGameBackgroundImage = board.GetGameBackgroundSprite();
    boardImage = board.GetBoardSprite(SideColorType::Red);
  };
  Cosmetics()->GetBoardData(packageData.index, WhenLoaded(preview));
}
