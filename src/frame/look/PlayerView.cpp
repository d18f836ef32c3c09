/*
 * Shows a player's censored name, level and star at once, while avatar and frame follow through
 * loader callbacks that the counter shown guards.
 */
#include "frame/look/PlayerView.h"

#include "services/assets/CosmeticLoader.h"
#include "services/texts/UtilityService.h"

void PlayerView::ShowPlayer(const UserSmallData& player) {
  velmoraNumericId = player.velmoraNumericId;
  nameText = UtilityService::GetCensorizedString(player.profileName);
  level = player.level;
  levelStar = ServiceLocator::Find<AssetLoader>()->GetStarBadgeSprite(
      UtilityService::ReturnLevleStarType(player.level));
  // Emptied first, so that a reused row doesn't show the former player's face while the new one
  // loads.
  avatarImage = QUrl();
  frameImage = QUrl();
  const auto show = [self = QPointer(this), number = ++shown](auto picture) {
    return [=](const PictureCosmeticAsset& asset) {
      if (self && self->shown == number) self->*picture = asset.GetSprite();
    };
  };
  Cosmetics()->GetAvatarData(player.currentAvatar, show(&PlayerView::avatarImage));
  Cosmetics()->GetFrameData(player.currentFrame, show(&PlayerView::frameImage));
}
