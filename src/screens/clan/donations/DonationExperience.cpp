#include "screens/clan/donations/DonationExperience.h"

#include "frame/ClientCoordinator.h"
#include "model/AccountManager.h"
#include "platform/Guarded.h"
#include "realtime/social/ClanDonations.h"
#include "screens/home/Popup_RateUs.h"
#include "services/analytics/BIManager.h"
#include "services/assets/AssetLoader.h"
#include "services/texts/UtilityService.h"

static QUrl StarOf(int level) {
  return ServiceLocator::Find<AssetLoader>()->GetStarBadgeSprite(UtilityService::ReturnLevleStarType(level));
}

void DonationExperience::ShowProgress() {
  const LevelProgress now = UtilityService::ReturnLevleProgress();
  playerLevel = Account()->userModel->level;
  levelStar = StarOf(playerLevel);
  progress = double(now.progress) / double(now.max);
  progressionbarText = now.text;
}

void DonationExperience::DonationXpAnimation(int groupXpRewardCount, int userXpRewardCount) {
  if (userXpGenerator.IsAnimating()) return;
  ShowProgress();
  userXpGenerator.StartAnimation(userXpRewardCount, [this, groupXpRewardCount, joy = joys.Begin()] {
    Launch("experience of a donation", FollowProfile(groupXpRewardCount, joy));
  });
}

// The profile knows of all that was given meanwhile: the bar grows by it, and a new level is celebrated.
QCoro::Task<> DonationExperience::FollowProfile(int groupXpRewardCount, Load joy) {
  const QPointer self(this);
  const bool isRefreshed = co_await Coordinator().UpdateProfileData();
  if (!self || !isRefreshed) co_return;
  const int levelBefore = playerLevel;
  ShowProgress();
  groupXpGenerator.StartAnimation(groupXpRewardCount, [joy] {});
  if (playerLevel > levelBefore) ShowLevelUp();
}

void DonationExperience::ShowLevelUp() {
  Launch("donation records", ServiceLocator::Find<ClanDonations>()->GetDonationRecords());
  const int level = Account()->userModel->level;
  levelNumber = level;
  levelStarImage = StarOf(level);
  levelNumberOld = level - 1;
  levelStarImageOld = StarOf(level - 1);
  levelUpSection = true;
  if (level == 5) Analytics()->FirebaseCostumeEvent("ReachedLevel5");
  Analytics()->GameAnalyticsDesign("LevelUp", QString::number(level),
                                   QString::number(Account()->statisticsData.winPercentage));
}

// A good moment to ask for stars.
void DonationExperience::OnLevelUpButton() {
  levelUpSection = false;
  Popup_RateUs::AskWinner(false);
}
