#include "screens/shopitem/Popup_ShopFrameItem.h"

#include "services/assets/CosmeticLoader.h"

void Popup_ShopFrameItem::LoadItem() {
  const auto showFace = [self = QPointer(this)](const AvatarCosmeticAsset& avatar) {
    if (self) self->avatarImage = avatar.GetSprite();
  };
  const auto preview = [this, showFace](const FrameCosmeticAsset& frame) {
    frameImage = frame.GetSprite();
    Cosmetics()->GetAvatarData(Account()->userModel->currentAvatar, showFace);
  };
  Cosmetics()->GetFrameData(packageData.index, WhenLoaded(preview));
}
