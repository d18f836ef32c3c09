#include "screens/clan/settings/Popup_EditGroup.h"

#include "frame/ClientCoordinator.h"
#include "frame/look/ClanLook.h"
#include "screens/clan/settings/Popup_ChangeGroupName.h"
#include "services/audio/AudioManager.h"
#include "services/texts/UtilityService.h"

void Popup_EditGroup::Setup(std::function<void()> succeeded) {
  onSuccededEditAction = std::move(succeeded);
  InitCanvas();
  PlayPopupAnimation();
  const RealtimeGroup clan = ServiceLocator::Find<OwnClan>()->group.value_or(RealtimeGroup());
  groupNameText = clan.Name;
  description = clan.Description;
  ShowAvatar(ClanLook::AvatarIndex(clan));
  ShowOpen(clan.Open);
  SetGroupLocation(ClanLook::LocationIndex(clan));
}

void Popup_EditGroup::ChangeNameButton() {
  AudioManager::Instance().Play("BUTTON");
  Coordinator().OpenPopup<Popup_ChangeGroupName>(true)->Setup([self = QPointer(this)] {
    if (self) self->SetGroupName();
  });
}

void Popup_EditGroup::SetGroupName() {
  if (const auto& clan = ServiceLocator::Find<OwnClan>()->group)
    groupNameText = UtilityService::GetCensorizedString(clan->Name);
}

void Popup_EditGroup::SaveGroupEditsButton() {
  if (!busy && IsDescriptionShort()) Launch("a clan's settings", Save());
}

// The name is the clan's at this moment: a new one may have been bought meanwhile.
QCoro::Task<> Popup_EditGroup::Save() {
  using enum GroupSettingOpsStatus;
  const QPointer self(this);
  const Load load = submissions.Begin();
  const auto settings = ServiceLocator::Find<ClanSettings>();
  const QString name = ServiceLocator::Find<OwnClan>()->group.value_or(RealtimeGroup()).Name;
  const GroupSettingOpsStatus status = co_await settings->UpdateGroup(
      name, description, QString::number(location), open, QString::number(avatar));
  if (!self || !IsOpen()) co_return;
  Report("EditGroup");
  if (status == AlreadyHasGroup) co_return;
  if (status != Success)
    Coordinator().ShowNotice(Texts()->GetGeneralLocalizedString("failed_create_clan"));
  else if (onSuccededEditAction)
    onSuccededEditAction();
  Close();
}
