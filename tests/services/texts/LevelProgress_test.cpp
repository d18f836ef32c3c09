/*
 * Checks the progress within a level and the stars of a level, above all at the end of the level
 * table and without one.
 */
#include "services/texts/LevelProgress.h"

#include <gtest/gtest.h>

TEST(LevelProgress, NeverHangsOnAMissingLevel) {
  const OrderedMap<int, LevelData> levels{
      {1, {Star_Type::Star_1, 0}}, {2, {Star_Type::Star_1, 1000}}, {3, {Star_Type::Star_1, 1500}}};
  const LevelProgress within = LevelProgress::Of(levels, 2, 1120);
  // Level 2 runs from 1000 to 1500, so 1120 is 120 of 500, written in reverse for drawing. 380
  // more reach the next level exactly, 379 do not.
  EXPECT_EQ(within.text, "500/120");
  EXPECT_FALSE(within.WouldLevelUp(379));
  EXPECT_TRUE(within.WouldLevelUp(380));

  const LevelProgress last = LevelProgress::Of(levels, 3, 9999);
  EXPECT_EQ(last.progress, 1);
  EXPECT_EQ(last.text, "آخرین سطح");
  EXPECT_FALSE(last.WouldLevelUp(100));

  const LevelProgress unknown = LevelProgress::Of({}, 3, 9999);
  EXPECT_EQ(unknown.progress, 0);
  EXPECT_EQ(unknown.text, "");
  EXPECT_FALSE(unknown.WouldLevelUp(100));
}

TEST(LevelProgress, StarsGrowWithTheLevel) {
  using enum Star_Type;
  for (const auto& [level, star] :
       {std::pair{0, Star_4}, {1, Star_1}, {15, Star_1}, {16, Star_2}, {45, Star_3}, {46, Star_4}})
    EXPECT_EQ(StarTypeOf(level), star) << level;
}
