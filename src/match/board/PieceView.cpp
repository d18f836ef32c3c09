/*
 * Animates a piece: Go runs one timed step, for which Draw works out place, turn, height and size
 * at each moment, Settle slides a resting piece to its spot and Rest sets it there at once. Go and
 * Rest cancel whatever ran before, while Settle gives way to a Go under way. The aura and the beat
 * have scales of their own, and a beat that is switched off midway still runs to its end.
 */
#include "match/board/PieceView.h"

#include <numbers>

namespace {

constexpr double settleTime = 0.1;
constexpr double pressTime = 0.07;  // a piece gives way when it lands
constexpr double pressDepth = 0.3;

double Eased(QEasingCurve::Type curve, double seconds, double duration) {
  // A part without duration counts as done, so with an upScale of 0 the peak is there at once.
  return duration > 0 ? QEasingCurve(curve).valueForProgress(std::min(1.0, seconds / duration)) : 1;
}

// Up and down again once.
double Arc(double progress) {
  return std::sin(std::clamp(progress, 0.0, 1.0) * std::numbers::pi);
}

}  // namespace

void PieceAura::EnableAura() {
  if (std::exchange(IsEnable, true)) return;
  ScaleTo(1, TimeConstants::scaleToFullTime, QEasingCurve::InQuart);
}

void PieceAura::DisableAura() {
  IsEnable = false;
  if (scale > 0) ScaleTo(0, TimeConstants::scaleToZeroTime, QEasingCurve::InQuart);
}

void PieceBeatScale::EnablePieceScaleBeatAnimation() {
  isBeating = true;
  Clock().Delay(&pause, beatStartDelayTime, [this] { BeatAnimation(); });
}

void PieceBeatScale::BeatAnimation() {
  if (isBeatingRunning) return;
  // Drops other waits, so that enabling twice doesn't start two chains of beats.
  Clock().Cancel(&pause);
  if (!isBeating) return EndBeat();
  isBeatingRunning = true;
  ScaleTo(upBeatScale, beatScaleTime, QEasingCurve::InOutSine, [this] {
    ScaleTo(1, beatScaleTime, QEasingCurve::InOutSine, [this] {
      isBeatingRunning = false;
      if (!isBeating) return EndBeat();
      // With 0.5 s up, 0.5 s down and this pause of 1.7 s, beats start 2.7 s apart.
      Clock().Delay(&pause, beatChainDelayTime, [this] { BeatAnimation(); });
    });
  });
}

void PieceBeatScale::EndBeat() {
  if (scale != 1) ScaleTo(1, 0.1, QEasingCurve::OutQuint);
}

void PieceView::Go(const PieceStep& step, const QPointF& target, double endScale,
                   std::function<void()> done) {
  Clock().Cancel(this);
  onItsWay = true;
  // The longer of the two: 0.12 s for a track hop, whose flight takes 0.05 s, and 0.8 s for the
  // way back to base. `done` follows Seconds() instead, in the latter case after 0.1 s.
  const double length = std::max(step.Seconds(), step.move);
  const auto draw = [this, step, start = QPointF(position), target, startScale = double(scale), endScale,
                     length](double progress) {
    Draw(step, start, target, startScale, endScale, progress * length);
  };
  Clock().Tween(this, length, QEasingCurve::Linear, draw, [this] { onItsWay = false; });
  Clock().Delay(this, step.Seconds(), std::move(done));
}

void PieceView::Draw(const PieceStep& step, const QPointF& start, const QPointF& target, double startScale,
                     double endScale, double seconds) {
  const double flown = Eased(step.moveCurve, seconds, step.move);
  position = start + (target - start) * flown;
  turn = 360 * step.turns * flown;
  // The press on landing lasts 0.07 s, or less when the step ends sooner: takePieceIn has 0.05 s
  // left after its flight.
  const double pressed = (seconds - step.move) / std::min(pressTime, step.Seconds() - step.move);
  lift = flown < 1 ? step.arc * Arc(flown) : -pressDepth * Arc(pressed);

  const double peak = step.peak > 0 ? step.peak * PieceConstantData::inSquare_Scale : startScale;
  // Below 0 the piece grows and then holds its peak, as Eased stops at 1. A track hop grows until
  // 0.04 s, holds until 0.08 s and shrinks until 0.12 s.
  const double shrinking = seconds - step.upScale - step.downScale_Delay;
  scale = shrinking < 0 ? std::lerp(startScale, peak, Eased(step.scaleCurve, seconds, step.upScale))
                        : std::lerp(peak, endScale, Eased(step.scaleCurve, shrinking, step.downScale));
}

void PieceView::Settle(const QPointF& place, double size) {
  if (onItsWay || (position == place && scale == size)) return;
  const auto step = [this, start = QPointF(position), place, startScale = double(scale),
                     size](double progress) {
    position = start + (place - start) * progress;
    scale = std::lerp(startScale, size, progress);
  };
  Clock().Cancel(this);
  Clock().Tween(this, settleTime, QEasingCurve::OutCubic, step);
}

void PieceView::Rest(const QPointF& place, double size) {
  Clock().Cancel(this);
  // The cancelled tween can no longer clear this, and UpdateChildern would go on skipping the
  // piece.
  onItsWay = false;
  position = place;
  scale = size;
  lift = 0;
  turn = 0;
}
