/*
 * Each player's row lives in two lists: `diceCaches` holds the dice still to be played, in order,
 * and `dice` also keeps the leaving ones on view until `destroyTimer` is over. A die's index in
 * `diceCaches` is the position it rests at, so a removal sends those behind it sliding to their
 * new index.
 */
#include "match/dice/CacheDiceManager.h"

#include "platform/GameClock.h"

namespace {

constexpr std::array spacings{0.16, 0.16, 0.16, 0.04, -0.16, -0.3};  // by the number of dice
constexpr double slideTime = 0.3;

}  // namespace

void CacheDiceManager::AddDice(int diceNumber) {
  auto* die = new CacheData;
  die->diceValue = diceNumber;
  die->position = double(diceCaches.size());
  diceCaches.append(die);
  count = int(diceCaches.size());
  // The die has to be in the list by now, or the index would be -1. Four dice read entry 3, which
  // is 0.04; six or more stay at -0.3 and overlap.
  spacing = spacings[std::min(diceCaches.size(), qsizetype(spacings.size())) - 1];
  dice.Append(die);
}

void CacheDiceManager::RemoveDice(int diceNumber) {
  for (int i = 0; i < diceCaches.size(); ++i)
    if (diceCaches[i]->diceValue == diceNumber) return Remove(i);
}

void CacheDiceManager::RemoveAllDices() {
  for (CacheData* die : diceCaches) die->unused = true;
  while (!diceCaches.isEmpty()) Remove(0);
}

// The die leaves, and those right of it close the gap.
void CacheDiceManager::Remove(int index) {
  GameClock& clock = Clock();
  // Out of `diceCaches` at once, so that counts and `LastValue` no longer see it while it is still
  // drawn.
  CacheData* leaving = diceCaches.takeAt(index);
  count = int(diceCaches.size());
  // This ends a slide of the leaving die. It comes before `Delay`, which is tied to the same die
  // and would be cancelled with it.
  clock.Cancel(leaving);
  leaving->out = true;
  clock.Delay(leaving, destroyTimer, [this, leaving] { dice.Remove(leaving); });

  for (int i = index; i < diceCaches.size(); ++i) {
    CacheData* die = diceCaches[i];
    clock.Cancel(die);
    // The slide starts from where the die is now, even between two places: from 2 to index 1, an
    // eased progress of 0.5 gives 1.5.
    clock.Tween(die, slideTime, QEasingCurve::InOutBack,
                [die, i, start = double(die->position)](double progress) {
                  die->position = start + (i - start) * progress;
                });
  }
}

void CacheDiceManager::HighlightLastThreeSixes() {
  // With two dice the bounds are 1 and 0, so a short row is never read below its start.
  for (int i = GetDiceCachesCount() - 1; i >= std::max(0, GetDiceCachesCount() - 3); --i) {
    if (diceCaches[i]->diceValue != 6 || diceCaches[i]->red) continue;
    diceCaches[i]->red = true;
    diceCaches[i]->pulsing = true;
  }
  areDicesRed = true;
}

void CacheDiceManager::ResetDiceColor() {
  // A last six keeps the red and only stops the pulsing.
  const bool keepsRed = diceCaches.isEmpty() || diceCaches.last()->diceValue == 6;
  for (CacheData* die : diceCaches) {
    die->pulsing = false;
    if (!keepsRed) die->red = false;
  }
  areDicesRed = false;
}
