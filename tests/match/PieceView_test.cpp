#include "match/board/PieceView.h"

#include <gtest/gtest.h>

static void Advance(double seconds) {
  GameClock::Instance().Advance(seconds);
}

TEST(PieceBeatScaleTest, BeatsWithPausesUntilItIsStopped) {
  PieceBeatScale beat;
  beat.EnablePieceScaleBeatAnimation();
  Advance(0.2);
  beat.EnablePieceScaleBeatAnimation();  // a second mark doesn't double the beat
  Advance(0.8);
  EXPECT_NEAR(beat.scale, 1.2, 1e-6);
  Advance(0.5 + 1.7);
  EXPECT_NEAR(beat.scale, 1, 1e-6);
  Advance(0.5);
  EXPECT_NEAR(beat.scale, 1.2, 1e-6);
  beat.DisablePieceScaleBeatAnimation();
  Advance(0.25);
  EXPECT_GT(beat.scale, 1) << "the beat under way ends by itself";
  Advance(5);
  EXPECT_EQ(beat.scale, 1);
}

TEST(PieceBeatScaleTest, AShortMarkLeavesThePieceStill) {
  PieceBeatScale beat;
  beat.EnablePieceScaleBeatAnimation();
  Advance(0.4);
  beat.DisablePieceScaleBeatAnimation();
  Advance(0.5);
  EXPECT_EQ(beat.scale, 1);
}
