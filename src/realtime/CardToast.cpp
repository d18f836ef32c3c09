#include "realtime/CardToast.h"

#include "frame/ClientCoordinator.h"
#include "frame/assets/CosmeticLoader.h"
#include "frame/utility/UtilityService.h"

void ShowCardToast(const UserSmallData& player, const QString& textKey) {
  const QString text =
      player.profileName + ' ' + ServiceLocator::Find<UtilityService>()->GetGeneralLocalizedString(textKey);
  const auto pictures = ServiceLocator::Find<CosmeticLoader>();
  pictures->GetAvatarData(player.currentAvatar, [=](const auto& avatar) {
    pictures->GetFrameData(player.currentFrame, [text, avatar = avatar.GetSprite()](const auto& frame) {
      ClientCoordinator::Instance().CreateToastMsg(text, avatar, frame.GetSprite());
    });
  });
}
