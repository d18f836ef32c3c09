#include "model/ProgressionManager.h"

#include "model/AccountManager.h"
#include "platform/Assets.h"

static int PlayerLevel() {
  return Account()->userModel->level;
}

ProgressionManager::ProgressionManager(const QList<Progression>& progressions) {
  for (const Progression& progression : progressions)
    if (!path.Contains(progression.level)) path[progression.level] = progression;
}

QList<Progression> ProgressionManager::LoadProgressions() {
  return ReadAsset<QList<Progression>>("records/progressions.json");
}

QList<UnlockableSectionName> ProgressionManager::UnlockedUntil(int level) const {
  QList<UnlockableSectionName> sections;
  for (const auto& [reached, progression] : path)
    for (const ProgressionReward& reward : progression.progressionRewardsList)
      if (reached >= 1 && reached <= level &&
          (reward.activateRewardType == ActivateRewardType::Unlock ||
           reward.activateRewardType == ActivateRewardType::UnlockSoon))
        sections.append(reward.unlockKey);
  return sections;
}

bool ProgressionManager::IsUnlocked(UnlockableSectionName section) {
  if (unlocked.contains(section)) return true;
  for (const UnlockableSectionName reached : UnlockedUntil(PlayerLevel()))
    if (!unlocked.contains(reached)) unlocked.append(reached);
  return unlocked.contains(section);
}

bool ProgressionManager::IsUnlocked(UnlockableSectionName section, int level) const {
  return UnlockedUntil(level).contains(section);
}

QCoro::Task<int> ProgressionManager::GetFirstUnclaimedLevel() const {
  const ILevelClaims::Claims* claims = co_await ServiceLocator::Find<ILevelClaims>()->LevelClaims();
  if (!claims || claims->IsEmpty()) co_return PlayerLevel();
  int highest = 0;
  for (const auto& [level, claimed] : *claims) {
    if (!claimed) co_return level;
    highest = std::max(highest, level);
  }
  co_return highest + 1;
}

QCoro::Task<> ProgressionManager::SetLevelProgress(int level, bool claimed) {
  ILevelClaims::Claims* claims = co_await ServiceLocator::Find<ILevelClaims>()->LevelClaims();
  if (!claims) throw std::runtime_error("no record of the level chests");
  (*claims)[level] = claimed;
}
