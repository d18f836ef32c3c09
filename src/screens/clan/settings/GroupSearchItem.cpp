#include "screens/clan/settings/GroupSearchItem.h"

#include "frame/ClientCoordinator.h"
#include "frame/look/ClanLook.h"
#include "screens/clan/settings/Popup_InspectGroup.h"
#include "services/audio/AudioManager.h"
#include "services/texts/Amounts.h"
#include "services/texts/UtilityService.h"

void GroupSearchItem::Setup(const RealtimeGroup& clan, std::function<void()> buttonClicked) {
  group = clan;
  onButtonClick = std::move(buttonClicked);
  const ClanLook look(clan);
  nameText = UtilityService::GetCensorizedString(clan.Name);
  capacityText = OutOf(clan.EdgeCount, clan.MaxCount);
  groupAvatar = look.emblem;
  level = look.level;
}

void GroupSearchItem::Click() {
  AudioManager::Instance().Play("BUTTON");
  Coordinator().CloseAllPopup();
  Coordinator().OpenPopup<Popup_InspectGroup>(false)->Setup(group, true, 0);
  if (onButtonClick) onButtonClick();
}
