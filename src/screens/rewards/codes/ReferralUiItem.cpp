#include "screens/rewards/codes/ReferralUiItem.h"

#include "frame/ClientCoordinator.h"
#include "services/assets/CosmeticLoader.h"
#include "services/audio/AudioManager.h"
#include "services/texts/UtilityService.h"

void ReferralUiItem::Setup(const InviteReward& reward) {
  separator = false;
  claimed = reward.rewardState == InviteRewardState::Claimed;
  referralText = reward.rewardTitle;
  RewardItemPresenter::Setup({reward.bundleReward, reward.rewardIndex, reward.rewardInstanceIndex});
  if (!claimed) return;
  opponentPlayerText = UtilityService::GetCensorizedString(reward.playerName);
  Cosmetics()->GetAvatarData(reward.playerAvatarType, [self = QPointer(this)](const auto& avatar) {
    if (self) self->opponentPlayerImage = avatar.GetSprite();
  });
}

void ReferralUiItem::OnItemButtonClick() {
  if (!claimed) return;
  AudioManager::Instance().Play("BUTTON");
  Coordinator().ShowNotice(Texts()->GetGeneralLocalizedString("already_claimed"));
}
