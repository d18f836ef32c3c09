#include "screens/rewards/wheel/WheelBoard.h"

#include "platform/GameClock.h"
#include "services/audio/AudioManager.h"

static constexpr double speed = 800;      // degrees a second
static constexpr int turnsOfLoop = 2;     // an answer may take many
static constexpr double swingTime = 0.4;  // back, before it starts
static constexpr double startTime = 1.4;  // until it has its speed
static constexpr double lastTurns = 3;    // before it rests
static constexpr double resetTime = 1.5;

void WheelBoard::TurnTo(double degrees, double seconds, const QEasingCurve& curve,
                        std::function<void()> done) {
  const auto turn = [this, from = rotation.value(), degrees](double progress) {
    rotation = from + (degrees - from) * progress;
  };
  Clock().Tween(this, seconds, curve, turn, std::move(done));
}

void WheelBoard::Spin() {
  Pause();
  TurnTo(-24, swingTime, QEasingCurve::OutQuad, [this] {
    TurnTo(360, startTime, QEasingCurve::InCubic, [this] {
      AudioManager::Instance().Play("SPIN-LOOP");
      looping = true;
      Loop();
    });
  });
}

void WheelBoard::Loop() {
  rotation = 0;
  TurnTo(360 * turnsOfLoop, 360 * turnsOfLoop / speed, QEasingCurve::Linear, [this] { LoopFinished(); });
}

// Whoever hears of it may let the board run out.
void WheelBoard::LoopFinished() {
  Loop();
  if (loopFinished) loopFinished();
}

// From its speed to rest, as friction does it.
void WheelBoard::RunOut(double degrees, std::function<void()> done) {
  Clock().Cancel(this);
  AudioManager::Instance().Stop("SPIN-LOOP");
  looping = false;
  rotation = 0;
  TurnTo(degrees, 2 * degrees / speed, QEasingCurve::OutQuad, std::move(done));
}

void WheelBoard::PlayFinish(int slot) {
  index = slot;
  RunOut(360 * lastTurns - slot * slotAngle, [this] { landed = true; });
  AudioManager::Instance().Play("SPIN-OVER");
}

void WheelBoard::FinishDone() {
  AudioManager::Instance().Stop("SPIN-OVER");
  RunOut(360);
  Clock().Delay(this, resetTime, [this] { Pause(); });
}

void WheelBoard::Pause() {
  End();
  rotation = 0;
  landed = false;
}

void WheelBoard::End() {
  Clock().Cancel(this);
  if (looping) AudioManager::Instance().Stop("SPIN-LOOP");
  looping = false;
}
