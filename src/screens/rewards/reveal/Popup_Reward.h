#pragma once

#include "screens/rewards/reveal/ChestSequence.h"

// Every claim ends here. The rewards are in the wallet already, or the profile that brings them is asked for.
class Popup_Reward : public ChestSequence {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  Popup_Reward()
      : ChestSequence(
            {.firstCard = 2,
             .updatedWallet = true,
             .profile = Refresh::AtSummary,
             .triggers = {"SpawnChest", "SpawnChestOneReward", "OpenChest", "OpenChestOneReward"}}) {}

  // `closed` runs when the last touch closes the popup, not when the back key does.
  void Setup(const QList<BasicReward>& rewards, Action closed) { Begin(rewards, std::move(closed)); }
};
