#pragma once

#include <QCoro/QCoroTask>

#include "model/Progression.h"
#include "model/Rewards.h"
#include "platform/ServiceLocator.h"

// The level chests that the player has claimed, by level. The realtime client is registered as this.
class ILevelClaims {
 public:
  using Claims = OrderedMap<int, bool>;

  virtual ~ILevelClaims() = default;
  // The client's own copy; none when the player's record has no such map. Fails when the record can't be had.
  virtual QCoro::Task<Claims*> LevelClaims() = 0;
};

// What the player's level has unlocked, and which level's chest is the next to claim.
class ProgressionManager : public IService {
 public:
  explicit ProgressionManager(const QList<Progression>& progressions);

  static QList<Progression> LoadProgressions();

  OrderedMap<int, ClaimableChestReward> levelChests;
  const OrderedMap<int, Progression>& progressionPath() const { return path; }
  const QList<UnlockableSectionName>& currentlyUnlocked() const { return unlocked; }

  bool IsUnlocked(UnlockableSectionName section);
  bool IsUnlocked(UnlockableSectionName section, int level) const;

  QCoro::Task<int> GetFirstUnclaimedLevel() const;
  QCoro::Task<> SetLevelProgress(int level, bool claimed);

 private:
  QList<UnlockableSectionName> UnlockedUntil(int level) const;

  OrderedMap<int, Progression> path;
  QList<UnlockableSectionName> unlocked;
};
