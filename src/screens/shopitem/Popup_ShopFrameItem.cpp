#include "screens/shopitem/Popup_ShopFrameItem.h"

#include "services/assets/CosmeticLoader.h"

void Popup_ShopFrameItem::LoadItem() {
  const auto preview = [this](const FrameCosmeticAsset& frame) {
    frameImage = frame.GetSprite();
    Cosmetics()->GetAvatarData(Account()->userModel->currentAvatar,
                               [self = QPointer(this)](const auto& avatar) {
                                 if (self) self->avatarImage = avatar.GetSprite();
                               });
  };
  Cosmetics()->GetFrameData(packageData.index, WhenLoaded(preview));
}
