/*
 * Fills the level-up popup from the account and reports the level to analytics. The account must
 * hold the new level before Setup runs, since the old one is taken to be one below: at 12 the
 * badge of 11 gives way to that of 12.
 */
#include "screens/rewards/path/Popup_LevelUp.h"

#include "frame/ClientCoordinator.h"
#include "model/AccountManager.h"
#include "platform/Guarded.h"
#include "realtime/social/ClanDonations.h"
#include "screens/home/Popup_RateUs.h"
#include "services/analytics/BIManager.h"
#include "services/assets/AssetLoader.h"
#include "services/texts/Amounts.h"
#include "services/texts/UtilityService.h"

void Popup_LevelUp::Setup() {
  Appear();
  Launch("donated re-rolls", ServiceLocator::Find<ClanDonations>()->GetDonationRecords());
  const auto account = Account();
  const int level = account->userModel->level;
  // Just this level counts; a jump from 4 to 6 isn't reported.
  if (level == 5) Analytics()->FirebaseCostumeEvent("ReachedLevel5");
  const auto badge = [](int of) {
    return ServiceLocator::Find<AssetLoader>()->GetStarBadgeSprite(UtilityService::ReturnLevleStarType(of));
  };
  levelStarImage = badge(level);
  levelStarImageOld = badge(level - 1);
  levelNumberText = AmountText(level);
  levelNumberTextOld = AmountText(level - 1);
  Analytics()->GameAnalyticsDesign("LevelUp", QString::number(level),
                                   QString::number(account->statisticsData.winPercentage));
}

void Popup_LevelUp::LevelUpButton() {
  // A touch after closing is ignored, so the player isn't asked twice.
  if (!IsOpen()) return;
  Popup_RateUs::AskWinner(true);
  Close();
}
