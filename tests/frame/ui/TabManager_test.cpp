/*
 * Records the current index inside the switch callback, which proves that listeners hear of a
 * switch while the old tab is still current.
 */
#include "frame/ui/TabManager.h"

#include <gtest/gtest.h>

TEST(TabManager, TellsOfEachSwitchBeforeThePageChanges) {
  TabManager tabs;
  QStringList told;
  tabs.OnTabSwitched.Add(&tabs, [&](int from, int to) {
    told.append(QStringLiteral("%1>%2 at %3").arg(from).arg(to).arg(tabs.currentIndex));
  });
  tabs.OnEnable();
  tabs.SwitchTabs(4);
  // OnEnable announces the starting tab 2 as a switch to itself.
  EXPECT_EQ(told, QStringList({"2>2 at 2", "2>4 at 2"}));
  EXPECT_EQ(tabs.currentIndex, 4);

  TabManager none(TabType::None);
  none.SwitchTabs(4);
  // With TabType::None a switch is ignored.
  EXPECT_EQ(none.currentIndex, 2);
}
