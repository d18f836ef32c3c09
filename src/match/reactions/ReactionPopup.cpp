#include "match/reactions/ReactionPopup.h"

namespace {

constexpr double growing = 0.3;
constexpr double staying = 2;  // from the beginning
constexpr double shrinking = 0.2;

}  // namespace

void ReactionPopup::Show(BoardPlayerPlaceId placeId, std::function<void()> onGone) {
  using enum BoardPlayerPlaceId;
  place = int(placeId);
  mirroredX = placeId == UpRight || placeId == DownRight;
  mirroredY = placeId == UpLeft || placeId == UpRight;
  ScaleTo(1, growing, QEasingCurve::OutBack);
  Clock().Delay(this, staying,
                [this, onGone = std::move(onGone)] { ScaleTo(0, shrinking, QEasingCurve::OutBack, onGone); });
}
