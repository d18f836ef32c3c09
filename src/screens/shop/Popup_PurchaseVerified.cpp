#include "screens/shop/Popup_PurchaseVerified.h"

#include "frame/ClientCoordinator.h"
#include "frame/campaigns/EnvResolverFactory.h"
#include "screens/rewards/reveal/Popup_Reward.h"
#include "services/audio/AudioManager.h"

void Popup_PurchaseVerified::Setup(const QList<BasicReward>& rewards) {
  Appear();
  bought = rewards;
  for (const BasicReward& reward : rewards) {
    auto* line = new RewardItem;
    line->SetupMatchReward(reward);
    rewardsContent.Append(line);
  }
}

// Supporter points may have come with it, and be enough for a card.
static void CheckSupporterPoints() {
  const auto factory = ServiceLocator::Find<EnvResolverFactory>();
  if (const auto check = factory->CreateSupportPackageResolver(true, false)) check->Resolve();
}

// The rewards open in place of what lay beneath.
void Popup_PurchaseVerified::OpenButton() {
  if (!IsOpen()) return;
  AudioManager::Instance().Play("BUTTON");
  const QList<BasicReward> rewards = bought;
  Close();
  Coordinator().OpenPopup<Popup_Reward>(false)->Setup(rewards, CheckSupporterPoints);
}
