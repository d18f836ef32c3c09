/*
 * Plays the opening of a match on a fixed timetable: a pause, the banners slide in, hold, slide
 * out, and the background fades before the caller's callback runs. Setup schedules these steps at
 * once, and GetRevealDuration adds up the same times for callers that must wait. A change to one
 * of the two must be made in the other as well.
 */
#include "match/start/Popup_StartGame.h"

#include "platform/GameClock.h"

namespace {

constexpr double bannerStartDelay = 1;
constexpr double bannerSlideDuration = 0.45;
constexpr double bannerStaggerDelay = 0.08;  // between one opponent's banner and the next
constexpr double bannerRevealHoldDuration = 3.5;
constexpr double backgroundFadeOutDuration = 0.4;

// Time until the last banner has arrived. Three opponents take 0.45 + 2 * 0.08 = 0.61 seconds; the
// max keeps it at 0.45 for none, when the own banner slides alone.
double SlideTime(int opponents) {
  return bannerSlideDuration + bannerStaggerDelay * std::max(opponents - 1, 0);
}

}  // namespace

double Popup_StartGame::GetRevealDuration(int opponentCount) {
  // For three opponents this is 1 + 1.22 + 3.5 + 0.4 = 6.12 seconds.
  return bannerStartDelay + 2 * SlideTime(opponentCount) + bannerRevealHoldDuration +
         backgroundFadeOutDuration;
}

void Popup_StartGame::Setup(PlayerGameID selfId, const OrderedMap<PlayerGameID, UserSmallData>& players,
                            std::function<void()> finished) {
  onFinished = std::move(finished);
  shown = true;
  // With nobody to show, the background still fades and the callback still runs, so the match can
  // begin.
  if (players.IsEmpty()) return Finish();

  for (const auto& [seat, player] : players) {
    if (seat == selfId) continue;
    auto* banner = new MatchBanner;
    // Placed off to the right at once, so that the banner is out of sight during the pause before
    // Enter.
    banner->PrepareHidden(false);
    banner->Setup(player, opponents.size() + 1);
    banner->seat = int(seat);
    opponents.Append(banner);
  }
  self.PrepareHidden(true);
  // The own banner takes the number after the opponents: with three of them, they are 1 to 3 and
  // the player is 4.
  self.Setup(players.Get(selfId), opponents.size() + 1);
  self.seat = int(selfId);

  const double slide = SlideTime(opponents.size());
  GameClock& clock = Clock();
  clock.Delay(this, bannerStartDelay, [this] { Enter(); });
  // With three opponents, Leave runs at 5.11 seconds and Finish at 5.72.
  clock.Delay(this, bannerStartDelay + slide + bannerRevealHoldDuration, [this] { Leave(); });
  clock.Delay(this, bannerStartDelay + 2 * slide + bannerRevealHoldDuration, [this] { Finish(); });
}

void Popup_StartGame::Enter() {
  self.PlayEnterAnimation(bannerSlideDuration, 0);
  for (int i = 0; i < opponents.size(); ++i)
    opponents.at(i)->PlayEnterAnimation(bannerSlideDuration, bannerStaggerDelay * i);
}

void Popup_StartGame::Leave() {
  // The own banner goes back to the left and the opponents to the right, each to the side it came
  // from.
  self.PlayExitAnimation(true, bannerSlideDuration, 0);
  for (int i = 0; i < opponents.size(); ++i)
    opponents.at(i)->PlayExitAnimation(false, bannerSlideDuration, bannerStaggerDelay * i);
}

void Popup_StartGame::Finish() {
  const auto fade = [this](double progress) { backgroundAlpha = 1 - progress; };
  Clock().Tween(this, backgroundFadeOutDuration, QEasingCurve::InOutQuad, fade, [this] {
    shown = false;
    // The exchange empties the member before the call, so the callback runs at most once and lives
    // in a local while it does.
    if (const auto finished = std::exchange(onFinished, {})) finished();
  });
}
