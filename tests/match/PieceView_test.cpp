#include "match/board/PieceView.h"

#include <gtest/gtest.h>

static void Pass(double seconds) {
  GameClock::Instance().Advance(seconds);
}

TEST(PieceBeatScaleTest, BeatsWithPausesUntilItIsStopped) {
  PieceBeatScale beat;
  beat.EnablePieceScaleBeatAnimation();
  Pass(0.2);
  beat.EnablePieceScaleBeatAnimation();  // a second mark doesn't double the beat
  Pass(0.8);
  EXPECT_NEAR(beat.scale, 1.2, 1e-6);
  Pass(0.5 + 1.7);
  EXPECT_NEAR(beat.scale, 1, 1e-6);
  Pass(0.5);
  EXPECT_NEAR(beat.scale, 1.2, 1e-6);
  beat.DisablePieceScaleBeatAnimation();
  Pass(0.25);
  EXPECT_GT(beat.scale, 1) << "the beat under way ends by itself";
  Pass(5);
  EXPECT_EQ(beat.scale, 1);
}

TEST(PieceBeatScaleTest, AShortMarkLeavesThePieceStill) {
  PieceBeatScale beat;
  beat.EnablePieceScaleBeatAnimation();
  Pass(0.4);
  beat.DisablePieceScaleBeatAnimation();
  Pass(0.5);
  EXPECT_EQ(beat.scale, 1);
}
