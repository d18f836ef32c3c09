#include "screens/clan/settings/Popup_ChooseGroupAvatar.h"

#include "services/assets/CosmeticLoader.h"

void Popup_ChooseGroupAvatar::Setup(Done done) {
  QMap<int, QVariant> offers;
  const auto cosmetics = Cosmetics();
  for (int index = 1; index < cosmetics->GetGroupAvatarLimit(); ++index)
    if (const auto avatar = cosmetics->GetGroupAvatar(index)) offers[avatar->index] = avatar->GetSprite();
  Begin(offers, std::move(done));
}
