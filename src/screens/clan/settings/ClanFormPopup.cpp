#include "screens/clan/settings/ClanFormPopup.h"

#include "frame/ClientCoordinator.h"
#include "model/AccountManager.h"
#include "model/ClientState.h"
#include "screens/clan/settings/Popup_ChooseGroupAvatar.h"
#include "screens/clan/settings/Popup_ChooseGroupLocation.h"
#include "services/analytics/BIManager.h"
#include "services/assets/CosmeticLoader.h"
#include "services/audio/AudioManager.h"
#include "services/texts/UtilityService.h"

void ClanFormPopup::ChooseAvatar() {
  AudioManager::Instance().Play("BUTTON");
  Coordinator().OpenPopup<Popup_ChooseGroupAvatar>(true)->Setup([self = QPointer(this)](int index) {
    if (self) self->SetGroupAvatar(index);
  });
}

void ClanFormPopup::ChooseLocation() {
  AudioManager::Instance().Play("BUTTON");
  Coordinator().OpenPopup<Popup_ChooseGroupLocation>(true)->Setup([self = QPointer(this)](int index) {
    if (self) self->SetGroupLocation(index);
  });
}

void ClanFormPopup::SetGroupAvatar(int index) {
  if (index > 0 && index < Cosmetics()->GetGroupAvatarLimit()) ShowAvatar(index);
}

void ClanFormPopup::SetGroupLocation(int index) {
  if (index > 0) location = index;
  if (const auto place = Cosmetics()->GetGroupLocation(location))
    locationText = Texts()->GetGroupLocationLocalizedString(place->nameKey);
}

void ClanFormPopup::ShowOpen(bool isOpen) {
  open = isOpen;
  openText = Texts()->GetGeneralLocalizedString(isOpen ? "public" : "private");
  locationRow = ClientState::isVarezoduNabar;
}

void ClanFormPopup::ShowAvatar(int index) {
  avatar = index;
  if (const auto asset = Cosmetics()->GetGroupAvatar(index)) groupAvatar = asset->GetSprite();
}

bool ClanFormPopup::IsDescriptionShort() const {
  const bool isShort = description.value().size() <= longestDescription;
  if (!isShort) Coordinator().ShowNotice(Texts()->GetGeneralLocalizedString("clan_description_limit"));
  return isShort;
}

void ClanFormPopup::Report(const char* what) const {
  Analytics()->GameAnalyticsDesign("Group", what, open ? "Open" : "Close",
                                   QStringLiteral("group_avatar_%1 (GroupAvatarAsset)").arg(avatar),
                                   QString::number(Account()->userModel->level));
}
