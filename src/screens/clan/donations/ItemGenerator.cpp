#include "screens/clan/donations/ItemGenerator.h"

#include "platform/GameClock.h"
#include "services/audio/AudioManager.h"

static constexpr double stagger = 0.1, growth = 0.35,
                        moveDuration = 0.7;  // seconds, as the template draws it

void ItemGenerator::StartAnimation(int rewardCount, std::function<void()> complete,
                                   std::function<void(int)> pieceMoveEnded) {
  if (isAnimating) return;
  if (rewardCount <= 0) {
    if (complete) complete();
    return;
  }
  isAnimating = true;
  onComplete = std::move(complete);
  onPieceMoveEnded = std::move(pieceMoveEnded);
  landed = 0;
  tokens = std::min(rewardCount, pool);
  for (int token = 0; token < tokens; ++token) {
    Clock().Delay(this, token * stagger + growth,
                  [] { AudioManager::Instance().PlayOneShot("TOKEN-APPEAR"); });
    Clock().Delay(this, token * stagger + 2 * moveDuration, [this] { Land(); });
  }
  emit started();
}

void ItemGenerator::Land() {
  landed = landed + 1;
  if (onPieceMoveEnded) onPieceMoveEnded(landed);
  AudioManager::Instance().PlayOneShot("TOKEN-HIT");
  if (landed < tokens) return;
  isAnimating = false;
  if (const auto complete = std::exchange(onComplete, {})) complete();
}
