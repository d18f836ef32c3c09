/*
 * Moves the chest by setting trigger to a movement's name, and plays the sounds.
 * AnimatoinSpawnChest must come first, as it notes whether there is a single reward, by which
 * AnimationChest chooses its movement.
 */
#include "screens/rewards/reveal/ChestItems.h"

#include "platform/GameClock.h"
#include "services/audio/AudioManager.h"
#include "services/texts/Amounts.h"

static constexpr double landingTime = 0.64;  // it has fallen, and jumps

void ChestItems::AnimatoinSpawnChest(int rewards) {
  HiddenCard();
  oneReward = rewards == 1;
  trigger = oneReward ? triggers.spawnForOne : triggers.spawn;
  AudioManager::Instance().Play("CHEST-COMING");
  Clock().Delay(this, landingTime, [] { AudioManager::Instance().Play("CHEST-JUMP"); });
}

void ChestItems::AnimationChest() {
  trigger = oneReward ? triggers.openForOne : triggers.open;
  opened = true;
  AudioManager::Instance().Play("CHEST-OPEN");
}

void ChestItems::CountRewardChest(int left) {
  countRewardText = AmountText(left);
  // The label goes with the last card, so that no 0 is shown.
  cardLabel = left > 0;
}
