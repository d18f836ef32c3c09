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

void DonationExperience::DonationXpAnimation(int groupXpRewardCount, int userXpRewardCount) {
  const LevelProgress before = UtilityService::ReturnLevleProgress();
  playerLevel = Account()->userModel->level;
  levelStar = StarOf(playerLevel);
  progress = double(before.progress) / double(before.max);
  progressionbarText = before.text;
  progressionbar = true;
  const bool levelsUp = before.WouldLevelUp(userXpRewardCount);
  userXpGenerator.StartAnimation(userXpRewardCount, [this, groupXpRewardCount, levelsUp] {
    Launch("experience of a donation", FollowProfile(groupXpRewardCount, levelsUp));
  });
}

QCoro::Task<> DonationExperience::FollowProfile(int groupXpRewardCount, bool levelsUp) {
  const QPointer self(this);
  const bool isRefreshed = co_await Coordinator().UpdateProfileData();
  if (!self) co_return;
  const auto end = [this] { progressionbar = false; };
  if (!isRefreshed) co_return end();
  groupXpGenerator.StartAnimation(groupXpRewardCount, end);
  if (levelsUp) ShowLevelUp();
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
