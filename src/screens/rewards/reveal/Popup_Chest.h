#pragma once

#include "screens/rewards/reveal/ChestSequence.h"

// The chest of a level.
class Popup_Chest : public ChestSequence {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  Popup_Chest()
      : ChestSequence(
            {.firstCard = 1.2,
             .updatedWallet = true,
             .profile = Refresh::AtClosing,
             .triggers = {"MoveChest", "MoveChestOneReward", "OpenDoorChest", "OpenChestOneReward"}}) {}

  // `zedeAction` spends the supporter's points, so it runs only where a reward brought some.
  void Setup(const QList<BasicReward>& rewards, Action zedeAction) {
    const bool hasPoints = std::ranges::any_of(rewards, [](const BasicReward& reward) {
      return reward.bundleReward.bundleRewardType == CurrencyType::SPP;
    });
    Begin(rewards, hasPoints ? std::move(zedeAction) : Action());
  }
};
