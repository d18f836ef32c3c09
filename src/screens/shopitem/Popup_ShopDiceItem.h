#pragma once

#include "screens/shopitem/BasePopupShopCosmeticItem.h"
#include "screens/shopitem/DiceModelShowcase.h"

// A die to look at from all sides.
class Popup_ShopDiceItem : public BasePopupShopCosmeticItem {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  VIEW_OBJECT(DiceModelShowcase, diceModelShowcase);

  Popup_ShopDiceItem() : BasePopupShopCosmeticItem(PackageType::Dice) {}

  void Setup(const PackageData& item, Action succeeded, Action failed, Refresh refresh) {
    Open(item, std::move(succeeded), std::move(failed), std::move(refresh));
  }
  void Close() override;  // once the die has shrunk away

 private:
  void LoadItem() override;
};
