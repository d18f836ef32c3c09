#include "screens/friends/FriendsPage.h"

#include "frame/ClientCoordinator.h"
#include "screens/home/HomeTabs.h"
#include "services/audio/AudioManager.h"

FriendsPage::FriendsPage() {
  tabManager.OnTabSwitched.Add(this, [this](int, int tab) { ShowTab(tab); });
}

void FriendsPage::OpenInPlaceOf(const Panel* panel) {
  if (Coordinator().PanelAtDepth<Panel>(1) != panel) return;
  AudioManager::Instance().Play("BUTTON");
  Coordinator().CloseAllPopup();
  OpenFriendsTab();
}
