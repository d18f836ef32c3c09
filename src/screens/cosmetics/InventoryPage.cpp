#include "screens/cosmetics/InventoryPage.h"

InventoryPage::InventoryPage() {
  using enum PackageType;
  for (const PackageType kind : {Dice, Piece, Board, Sticker, Chatpack}) pages.Append(new CosmeticPage(kind));
  tabManager.OnTabSwitched.Add(this, [this](int, int shelf) { OnTabSwitch(shelf); });
}

// The dice are brought up to date whichever shelf is seen.
void InventoryPage::OnShown() {
  OnTabSwitch(DiceShelf);
  if (tabManager.currentIndex != DiceShelf) OnTabSwitch(tabManager.currentIndex);
}

void InventoryPage::OnTabSwitch(int shelf) {
  if (shelf >= 0 && shelf < pages.size()) pages.at(shelf)->Setup();
}
