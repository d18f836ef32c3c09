#include "screens/clan/chat/GroupChatMessageTooltip.h"

#include "frame/ClientCoordinator.h"
#include "screens/players/Popup_ProfileInspector.h"
#include "screens/players/Popup_Report.h"
#include "services/audio/AudioManager.h"
#include "services/texts/UtilityService.h"

void GroupChatMessageTooltip::Setup(const QString& velmoraNumericId, const QString& name) {
  id = velmoraNumericId;
  playerNameText = UtilityService::GetCensorizedString(name);
  opened = true;
}

void GroupChatMessageTooltip::ProfileInspectButton() {
  AudioManager::Instance().Play("BUTTON");
  Coordinator().OpenPopup<Popup_ProfileInspector>(true)->Setup(id, false, 0);
}

void GroupChatMessageTooltip::ReportButton() {
  AudioManager::Instance().Play("BUTTON");
  Coordinator().OpenPopup<Popup_Report>(true)->Setup(id);
}
