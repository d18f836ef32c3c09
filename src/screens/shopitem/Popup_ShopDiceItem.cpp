#include "screens/shopitem/Popup_ShopDiceItem.h"

#include "platform/GameClock.h"
#include "services/assets/CosmeticLoader.h"

static constexpr double showcaseDelay = 0.12;  // the popup has sprung up by then
static constexpr double shrinkTime = 0.2;

void Popup_ShopDiceItem::LoadItem() {
  Cosmetics()->GetDiceData(packageData.index, [self = QPointer(this)](const DiceCosmeticAsset& dice) {
    if (!self) return;
    Clock().Delay(self, showcaseDelay, [self, dice] {
      if (!self->IsCloseCalled) self->diceModelShowcase.Setup(dice);
    });
    self->ShowItem(dice);
  });
}

void Popup_ShopDiceItem::Close() {
  if (std::exchange(IsCloseCalled, true)) return;
  diceModelShowcase.Close();
  Clock().Delay(this, shrinkTime, [this] { AloudPopup::Close(); });
}
