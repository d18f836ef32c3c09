#include "screens/clan/settings/Popup_ClanProgression.h"

#include "frame/ClientCoordinator.h"
#include "frame/look/ClanLook.h"
#include "model/GameConfigurationManager.h"
#include "realtime/social/OwnClan.h"
#include "services/assets/AssetLoader.h"
#include "services/audio/AudioManager.h"
#include "services/texts/Amounts.h"
#include "services/texts/UtilityService.h"

static constexpr int lastLevelSought = 9;

void Popup_ClanProgression::Setup(int level) {
  InitCanvas();
  PlayPopupAnimation();
  SetupGroupInfo();
  const int clanLevel = ServiceLocator::Find<OwnClan>()->GroupStorageStatistics.Level;
  CreateRewardPath(clanLevel);
  if (level == -1 && clanLevel <= lastLevelSought) level = clanLevel;
  scrollTo = int(Configuration()->ClanProgressionPath.Keys().indexOf(level));
}

void Popup_ClanProgression::SetupGroupInfo() {
  const auto own = ServiceLocator::Find<OwnClan>();
  const RealtimeGroup clan = own->group.value_or(RealtimeGroup());
  const GroupStorageStatistics& statistics = own->GroupStorageStatistics;
  const ClanLook look(clan);
  groupAvatar = look.emblem;
  groupLevel = AmountText(statistics.Level);
  groupNameText = UtilityService::GetCensorizedString(clan.Name);
  const qint64 progress = statistics.Xp - statistics.CurrentLevelThreshold;
  const qint64 span = statistics.NextLevelThreshold - statistics.CurrentLevelThreshold;
  slider = span > 0 ? std::clamp(double(progress) / double(span), 0.0, 1.0) : 1.0;
  progressText = OutOf(progress, span);
}

static QUrl IconOf(const QString& rewardName) {
  const auto assets = ServiceLocator::Find<AssetLoader>();
  if (rewardName == "member_capacity_increase") return assets->GetMembersIncreaseIcon();
  if (rewardName == "elder_capacity_increase") return assets->GetAssistIncreaseIcon();
  if (rewardName == "reroll_donation_limit") return assets->GetDonationIncreaseIcon();
  return assets->GetClanNullIcon();
}

static QVariantList RewardsOf(const ClanProgression& progression) {
  QVariantList rewards;
  for (const ClanProgressionReward& reward : progression.clanProgressionRewardsList) {
    if (reward.rewardIcon.isEmpty()) {
      GlobalLogger::Log("A clan's reward has no picture: " + reward.rewardName);
      continue;
    }
    const QString count = reward.count ? AmountText(reward.count) : QString();
    rewards += QVariantMap{{"titleReward", Texts()->GetGroupLocalizedString(reward.rewardName)},
                           {"rewardIcon", IconOf(reward.rewardName)},
                           {"count", count}};
  }
  return rewards;
}

void Popup_ClanProgression::CreateRewardPath(int clanLevel) {
  QVariantList path;
  for (const auto& [level, progression] : Configuration()->ClanProgressionPath) {
    GlobalLogger::Log(progression.ToString());
    path += QVariantMap{{"level", AmountText(level)},
                        {"unlocked", level <= clanLevel},
                        {"current", level == clanLevel},
                        {"rewards", RewardsOf(progression)}};
  }
  levels = path;
}

void Popup_ClanProgression::Close() {
  if (!IsOpen()) return;
  IsCloseCalled = true;
  AudioManager::Instance().Play("BUTTON");
  Coordinator().CloseAllPopup();
}
