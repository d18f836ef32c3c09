#include "frame/ui/TabManager.h"

#include "services/audio/AudioManager.h"

void TabManager::SwitchTabs(int index) {
  AudioManager::Instance().Play("BUTTON");
  if (type == TabType::None) return;
  OnTabSwitched.Raise(currentIndex, index);
  currentIndex = index;
}
