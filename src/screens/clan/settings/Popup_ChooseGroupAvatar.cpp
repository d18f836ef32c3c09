#include "screens/clan/settings/Popup_ChooseGroupAvatar.h"

#include "services/assets/CosmeticLoader.h"

void Popup_ChooseGroupAvatar::Setup(Done done) {
  Begin(std::move(done));
  const auto cosmetics = Cosmetics();
  for (int index = 1; index < cosmetics->GetGroupAvatarLimit(); ++index)
    if (const auto avatar = cosmetics->GetGroupAvatar(index)) Offer(avatar->index, avatar->GetSprite());
}
