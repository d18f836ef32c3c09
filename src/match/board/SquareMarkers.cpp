/*
 * Shows and hides the signs on track squares. `shown` holds the signs that count, `views` those
 * still drawn: one that fades out leaves the first at once and the second when its fade is over.
 */
#include "match/board/SquareMarkers.h"

#include <QEasingCurve>

#include "engine/MatchEnums.h"
#include "match/board/BoardGeometry.h"
#include "platform/GameClock.h"

void SquareMarkers::TurnOnSafe(int square) {
  TurnOn(Kind::Safe, square, SideColorType::None);
}

void SquareMarkers::TurnOnCastle(int square, SideColorType owner) {
  TurnOn(Kind::Castle, square, owner);
}

void SquareMarkers::TurnOn(Kind kind, int square, SideColorType color) {
  // A sign of either kind blocks a new one, so changing the kind takes a TurnOff first; one that
  // is fading away doesn't block.
  if (At(square)) return;
  auto* marker = new SquareMarker(kind, square);
  marker->position = BoardGeometry::TrackSquare(square);
  marker->color = int(color);
  views.Append(marker);
  shown.append(marker);
  FadeTo(marker, 0.4, 1);
}

void SquareMarkers::TurnOff(Kind kind, int square) {
  // Walks a copy, since the loop removes from shown.
  for (SquareMarker* marker : QList(shown)) {
    if (marker->kind != kind || marker->square != square) continue;
    shown.removeOne(marker);
    FadeTo(marker, 0.3, 0, [this, marker] { views.Remove(marker); });
  }
}

void SquareMarkers::TurnOffAll(Kind kind) {
  for (SquareMarker* marker : QList(shown)) {
    if (marker->kind != kind) continue;
    shown.removeOne(marker);
    views.Remove(marker);
  }
}

const SquareMarker* SquareMarkers::At(int square) const {
  for (const SquareMarker* marker : shown)
    if (marker->square == square) return marker;
  return nullptr;
}

void SquareMarkers::FadeTo(SquareMarker* marker, double time, double targetAlpha,
                           std::function<void()> done) {
  Clock().Cancel(marker);
  // Starts from the present alpha, so a sign turned off at 0.5 fades from there without a jump.
  const auto step = [marker, start = double(marker->alpha), targetAlpha](double progress) {
    marker->alpha = start + (targetAlpha - start) * progress;
  };
  Clock().Tween(marker, time, QEasingCurve::Linear, step, std::move(done));
}
