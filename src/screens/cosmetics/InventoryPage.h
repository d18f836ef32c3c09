#pragma once

#include "frame/Page.h"
#include "frame/ui/TabManager.h"
#include "screens/cosmetics/CosmeticPage.h"

// The player's things: dice, pieces, boards, stickers and phrases, each kind on its own shelf.
class InventoryPage : public Page {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the home screen")

 public:
  enum Shelf { DiceShelf, PieceShelf, BoardShelf, StickerShelf, ChatShelf };

  VIEW_OBJECT(TabManager, tabManager){TabType::EmbededTab, DiceShelf};
  VIEW_ROWS(CosmeticPage, pages);  // one a shelf

  InventoryPage();

  void OnShown() override;
  void InnerTabSwitch(int shelf) { tabManager.SwitchTabs(shelf); }

 private:
  void OnTabSwitch(int shelf);
};
