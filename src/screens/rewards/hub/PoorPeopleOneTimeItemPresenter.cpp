#include "screens/rewards/hub/PoorPeopleOneTimeItemPresenter.h"

#include "frame/ClientCoordinator.h"
#include "services/audio/AudioManager.h"
#include "services/texts/Amounts.h"
#include "services/texts/UtilityService.h"

PoorPeopleOneTimeItemPresenter::PoorPeopleOneTimeItemPresenter(PoorPeopleRewardType kind) : kind(kind) {
  const auto look = PoorPeopleReward::Of(kind);
  icon = look.icon;
  title = look.title;
  descteption = look.descreption;
}

static QString AmountOf(const BundleReward& reward) {
  if (reward.bundleRewardType == CurrencyType::PurchaseableBooster) return BoosterLength(reward.amount);
  return AmountText(reward.amount, "x");
}

void PoorPeopleOneTimeItemPresenter::Setup(const BasicReward* reward, Action newAction,
                                           Action newSecondaryAction) {
  action = std::move(newAction);
  secondaryAction = std::move(newSecondaryAction);
  claimed = !action;
  rewardAmount = reward && !claimed ? AmountOf(reward->bundleReward) : QString();
  if (reward) ShowReward({reward->bundleReward, 1});
}

// The action may set this up anew.
void PoorPeopleOneTimeItemPresenter::Click() {
  AudioManager::Instance().Play("BUTTON");
  if (const Action take = action) return take();
  if (secondaryAction) secondaryAction();
  Coordinator().ShowNotice(Texts()->GetGeneralLocalizedString("already_claimed"));
}
