/*
 * Checks that the mark stays up while the newest load or a copy of it lives, that the end of an
 * older load does not lower it, and that a load turns false once its Loads is gone.
 */
#include "frame/Load.h"

#include <gtest/gtest.h>

TEST(LoadTest, TheNewestLoadHoldsTheMark) {
  QProperty<bool> mark(false);
  std::optional<Loads> loads(mark);
  std::optional<Load> first = loads->Begin();
  std::optional<Load> second = loads->Begin();
  EXPECT_FALSE(*first);
  first.reset();
  EXPECT_TRUE(mark) << "the second still waits";
  auto copy = second;  // for its other callback
  second.reset();
  EXPECT_TRUE(mark && *copy);
  copy.reset();
  EXPECT_FALSE(mark);

  const Load late = loads->Begin();
  loads.reset();
  EXPECT_FALSE(late) << "the screen is gone";
}
