#include "platform/GameClock.h"

#include <gtest/gtest.h>

struct GameClockTest : testing::Test {
  GameClock clock;
  QObject owner;
  std::string order;
  GameClock::Call Note(char letter) {
    return [this, letter] { order += letter; };
  }
};

TEST_F(GameClockTest, RunsCallsInDueOrderAfterASlowFrame) {
  clock.Delay(&owner, 0.40, Note('d'));
  clock.Delay(&owner, 0.35, [&] {
    order += 'a';
    clock.Delay(&owner, 0.01, Note('b'));  // counts from its own due time
  });
  clock.Delay(&owner, 0.38, Note('c'), GameClock::Pace::Real);
  clock.Advance(1);
  EXPECT_EQ(order, "abcd");
}

TEST_F(GameClockTest, EndsWithTheOwnerAndWithItsId) {
  auto mortal = std::make_unique<QObject>();
  clock.Delay(mortal.get(), 1, Note('x'));
  clock.NextFrame(mortal.get(), Note('x'));
  const GameClock::Id tween = clock.Tween(&owner, 1, QEasingCurve::Linear, [&](double) { order += 'x'; });
  mortal.reset();
  clock.Cancel(tween);
  clock.Advance(2);
  EXPECT_EQ(order, "");
}

TEST_F(GameClockTest, TheScaleSlowsTheGameButNoCountdown) {
  clock.SetScale(0.5);
  clock.Delay(&owner, 1, Note('s'));
  clock.Delay(&owner, 1, Note('r'), GameClock::Pace::Real);
  EXPECT_DOUBLE_EQ(*clock.UntilNext(), 1);
  clock.Advance(1);
  EXPECT_EQ(order, "r");
  clock.Advance(1);
  EXPECT_EQ(order, "rs");
}

TEST_F(GameClockTest, ATweenStepsOnceAFrameAndEndsAtOne) {
  std::vector<double> steps;
  clock.Tween(
      &owner, 1, QEasingCurve::Linear, [&](double progress) { steps.push_back(progress); }, Note('e'));
  clock.Advance(0.25);
  clock.Advance(0.25);
  clock.Advance(3);
  EXPECT_EQ(steps, (std::vector{0.25, 0.5, 1.0}));
  EXPECT_EQ(order, "e");
  EXPECT_FALSE(clock.Moving());
}

TEST_F(GameClockTest, WhatFailsStopsNothingElse) {
  clock.Delay(&owner, 1, [] { throw std::runtime_error("lost"); });
  clock.Delay(&owner, 1, Note('a'));
  clock.Every(&owner, 1, 2, Note('b'));
  clock.Advance(5);
  EXPECT_EQ(order, "abbb");
}

TEST_F(GameClockTest, AFrameCallAddedByAnotherWaitsForTheNextFrame) {
  clock.NextFrame(&owner, [&] {
    order += 'a';
    clock.NextFrame(&owner, Note('b'));
  });
  clock.Advance(0);
  EXPECT_EQ(order, "a");
  clock.Advance(0);
  EXPECT_EQ(order, "ab");
}

TEST_F(GameClockTest, WhatIsScheduledAfterAQuietTimeCountsFromThen) {
  clock.onCatchUp = [quiet = 3.0]() mutable { return std::exchange(quiet, 0.0); };
  clock.Delay(&owner, 1, Note('a'));
  clock.Advance(0.9);
  EXPECT_EQ(order, "");
  clock.Advance(0.2);
  EXPECT_EQ(order, "a");
}
