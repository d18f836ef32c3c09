#include "screens/clan/settings/PlayerHasNoGroupSection.h"

#include "frame/ClientCoordinator.h"
#include "screens/clan/GroupPage.h"
#include "screens/clan/settings/Popup_CreateGroup.h"
#include "screens/home/HomeTabs.h"
#include "services/audio/AudioManager.h"

void PlayerHasNoGroupSection::Setup(std::function<void(int section)> switcher) {
  switchSections = std::move(switcher);
  search.onGroupItemClick = [this] { search.GetRandomGroups(); };
  search.GetRandomGroups();
}

// Whoever looks at another tab by then finds the chat when he comes back.
void PlayerHasNoGroupSection::CreateButton() {
  AudioManager::Instance().Play("BUTTON");
  Coordinator().OpenPopup<Popup_CreateGroup>(false)->Setup([switcher = switchSections] {
    if (switcher && IsClanTabUp()) switcher(GroupPage::GroupChat);
  });
}
