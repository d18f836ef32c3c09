/*
 * Turns one level of the progression into what the path shows: its number as text and a marker for
 * each reward that has a picture. A reward without a picture is logged and left out, so the
 * rewards may be fewer than the progression lists, or none.
 */
#include "screens/rewards/path/PathLevelProgressions.h"

#include "model/Edition.h"
#include "model/GameConfigurationManager.h"
#include "platform/GlobalLogger.h"
#include "services/assets/AssetLoader.h"
#include "services/texts/Amounts.h"
#include "services/texts/UtilityService.h"

// Outside the home region the second arena lies in another city.
static PointRewards* Shown(const ProgressionReward& reward) {
  auto* marker = new PointRewards;
  QString title = reward.rewardName;
  marker->rewardIconChest = QUrl(QStringLiteral("qrc:/assets/pictures/%1.svg").arg(reward.rewardIconChest));
  const Edition edition = CurrentEdition();
  // Both other editions' cases change the picture, but the title changes for Publisher alone.
  if (reward.rewardName == "second_arena" && edition != Edition::Home) {
    marker->rewardIconChest = ServiceLocator::Find<AssetLoader>()->GetArenaSprite_UiIcon(1);
    if (edition == Edition::Publisher) title = "quenda_second_arena";
  }
  marker->titleRewards = Texts()->GetGeneralLocalizedString(title);
  // A zero leaves the text empty, so that no 0 is shown.
  if (reward.amount != 0) marker->amount = AmountText(reward.amount);
  return marker;
}

PathLevelProgressions::PathLevelProgressions(const Progression& progression) : level(progression.level) {
  numberLevels = AmountText(level);
  for (const ProgressionReward& reward : progression.progressionRewardsList)
    if (reward.rewardIconChest.isEmpty())
      GlobalLogger::Log(reward.rewardName + " has no picture");
    else
      rewards.Append(Shown(reward));
}
