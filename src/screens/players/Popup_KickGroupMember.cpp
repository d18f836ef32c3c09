#include "screens/players/Popup_KickGroupMember.h"

#include "services/texts/UtilityService.h"

void Popup_KickGroupMember::Setup(Action kick, const QString& profileName) {
  callback = std::move(kick);
  text = Texts()
             ->GetGroupLocalizedString("kick_group_member_confirm")
             .replace("{0}", UtilityService::GetCensorizedString(profileName));
  Appear();
}

void Popup_KickGroupMember::OnKickMember() {
  if (!IsOpen()) return;
  if (callback) callback();
  Close();
}
