#pragma once

#include "platform/JsonRecord.h"

// The levels that a player climbs and what each brings.

enum class UnlockableSectionName {
  None = 0,
  OnlineGame = 1,
  InviteFriend = 2,
  Group = 3,
  QuickMatch = 4,
  SeasonPass = 5,
  SecondArena = 6,
  TwoPlayer = 7,
  CreateLobby = 8,
};

// UnlockSoon unlocks too, and is shown as coming soon.
enum class ActivateRewardType { None = 0, Calimable = 1, Unlock = 2, UnlockSoon = 3 };

struct ProgressionReward {
  QString rewardName;  // a key of the table "General"
  int unlockAtLevel = 0;
  UnlockableSectionName unlockKey = UnlockableSectionName::None;
  ActivateRewardType activateRewardType = ActivateRewardType::None;
  QString rewardIconChest;  // a picture's name below pictures/
  int amount = 0;           // 0: none is shown

  JSON_FIELDS(ProgressionReward, rewardName, unlockAtLevel, unlockKey, activateRewardType, rewardIconChest,
              amount)
};

struct Progression {
  int level = 0;
  QList<ProgressionReward> progressionRewardsList;

  JSON_FIELDS(Progression, level, progressionRewardsList)
};
