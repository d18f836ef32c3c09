/*
 * Checks that the arena and the player number of the last match survive a reload of the store
 * right after they are set.
 */
#include "engine/GlobalVariables.h"

#include <gtest/gtest.h>

#include "platform/KeyValueStore.h"

TEST(GlobalVariables, RemembersTheLastMatchAtOnce) {
  EXPECT_EQ(GlobalVariables::LastMatchPlayerNumber(), 0);
  GlobalVariables::SetCurrentArenaIndex(3);
  GlobalVariables::SetLastMatchPlayerNumber(4);
  KeyValueStore::Instance().Reload();
  EXPECT_EQ(GlobalVariables::CurrentArenaIndex(), 3);
  EXPECT_EQ(GlobalVariables::LastMatchPlayerNumber(), 4);
}
