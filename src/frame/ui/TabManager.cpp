#include "frame/ui/TabManager.h"

#include "frame/audio/AudioManager.h"

void TabManager::SwitchTabs(int index) {
  AudioManager::Instance().Play("BUTTON");
  if (type == TabType::None) return;
  OnTabSwitched.Raise(currentIndex, index);
  currentIndex = index;
}
