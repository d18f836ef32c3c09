/*
 * Fills a player's banner and moves it sideways by animating its offset from the place of rest.
 * Entering and leaving both go through SlideTo, which replaces the movement before it.
 */
#include "match/start/MatchBanner.h"

#include "platform/GameClock.h"
#include "services/assets/CosmeticLoader.h"
#include "services/texts/Amounts.h"
#include "services/texts/UtilityService.h"

void MatchBanner::Setup(const UserSmallData& player, int number) {
  const auto cosmetics = Cosmetics();
  nameText = Texts()->GetCensorizedString(player.profileName);
  numberText = AmountText(number);
  level = player.level;
  if (const auto asset = cosmetics->GetAvatarData(player.currentAvatar)) avatar = asset->GetSprite();
  if (const auto asset = cosmetics->GetFrameData(player.currentFrame)) frame = asset->GetSprite();
  if (const auto asset = cosmetics->GetBannerData(player.currentBanner)) banner = asset->GetSprite();
}

void MatchBanner::PlayEnterAnimation(double duration, double delay) {
  SlideTo(0, duration, delay, QEasingCurve::OutCubic);
}

void MatchBanner::PlayExitAnimation(bool toLeft, double duration, double delay) {
  SlideTo(Hidden(toLeft), duration, delay, QEasingCurve::InCubic);
}

void MatchBanner::SlideTo(double end, double duration, double delay, QEasingCurve::Type curve) {
  // Drops what this banner still has on the clock, so that two slides never pull at the offset
  // together.
  Clock().Cancel(this);
  Clock().Delay(this, delay, [=, this] {
    // Read after the delay, so the slide begins where the banner then stands. From 1200 to 0, a
    // progress of 0.25 gives 900.
    const double start = offsetX;
    Clock().Tween(this, duration, curve,
                  [=, this](double progress) { offsetX = start + (end - start) * progress; });
  });
}
