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
  VIEW_OBJECT(TabManager, tabManager){TabType::EmbededTab, 0};
  VIEW_ROWS(CosmeticPage, pages);  // one a shelf

  InventoryPage();

  void OnShown() override;
  void OpenShelf(PackageType kind);

 private:
  void OnTabSwitch(int shelf);
};
