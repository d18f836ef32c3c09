#include "screens/profile/ClanBox.h"

#include "frame/ClientCoordinator.h"
#include "frame/look/ClanLook.h"
#include "model/GroupMemberStatus.h"
#include "screens/clan/settings/Popup_InspectGroup.h"
#include "services/audio/AudioManager.h"
#include "services/texts/UtilityService.h"

static constexpr double restTime = 1;  // two quick taps open one card

void ClanBox::Show(const std::optional<UserGroup>& membership) {
  clan = membership;
  isKnown = true;
  hasGroup = clan.has_value();
  const ClanLook look = clan ? ClanLook(clan->Group) : ClanLook();
  groupAvatar = look.emblem;
  groupLevel = look.level;
  groupNameText = clan ? UtilityService::GetCensorizedString(clan->Group.Name)
                       : Texts()->GetGeneralLocalizedString("not_clan_member");
  groupRoleText = clan ? LudoExtension::ToStringFarsi(GroupMemberStatus(clan->State)) : QString();
}

void ClanBox::OpenGroupInspect(bool publicProfile, int groupPopupCounter) {
  if (!isKnown || isResting) return;
  isResting = true;
  Clock().Delay(this, restTime, [this] { isResting = false; });
  AudioManager::Instance().Play("Button");
  if (!clan) {
    GlobalLogger::Log("Requested group was not found!");
    return Coordinator().ShowNotice(Texts()->GetGeneralLocalizedString("not_clan_member"));
  }
  Coordinator().OpenPopup<Popup_InspectGroup>(true)->Setup(clan->Group, publicProfile, groupPopupCounter);
}
