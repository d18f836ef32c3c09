#include "screens/cosmetics/InventoryPage.h"

static const QList shelves{PackageType::Dice, PackageType::Piece, PackageType::Board, PackageType::Sticker,
                           PackageType::Chatpack};

InventoryPage::InventoryPage() {
  for (const PackageType kind : shelves) pages.Append(new CosmeticPage(kind));
  tabManager.OnTabSwitched.Add(this, [this](int, int shelf) { OnTabSwitch(shelf); });
}

// The dice are brought up to date whichever shelf is seen.
void InventoryPage::OnShown() {
  OnTabSwitch(0);
  if (tabManager.currentIndex != 0) OnTabSwitch(tabManager.currentIndex);
}

void InventoryPage::OpenShelf(PackageType kind) {
  tabManager.SwitchTabs(int(shelves.indexOf(kind)));
}

void InventoryPage::OnTabSwitch(int shelf) {
  if (shelf >= 0 && shelf < pages.size()) pages.at(shelf)->Setup();
}
