#include "screens/rewards/codes/RewardCodePopup.h"

#include "frame/ClientCoordinator.h"
#include "platform/Guarded.h"
#include "screens/rewards/reveal/Popup_Reward.h"
#include "services/audio/AudioManager.h"
#include "services/texts/UtilityService.h"

void RewardCodePopup::Setup(Action onBtnOk) {
  Appear();
  onButtonOKClick = std::move(onBtnOk);
}

void RewardCodePopup::OkButtonClick() {
  AudioManager::Instance().Play("BUTTON");
  if (busy) return;
  if (const char* error = InputError())
    Refuse(error);
  else
    Launch("a code for a reward", Redeem(requests.Begin()));
}

void RewardCodePopup::Refuse(const char* key) {
  errorText = Texts()->GetGeneralLocalizedString(key);
}

void RewardCodePopup::ShowRewards(RewardCodePopup* popup, const QList<BasicReward>& rewards) {
  if (popup) popup->Popup::Close();
  Coordinator().OpenPopup<Popup_Reward>(true)->Setup(rewards, {});
}
