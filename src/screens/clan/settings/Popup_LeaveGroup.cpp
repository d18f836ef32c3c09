#include "screens/clan/settings/Popup_LeaveGroup.h"

#include "frame/ClientCoordinator.h"
#include "frame/look/ClanLook.h"
#include "platform/ServiceLocator.h"
#include "realtime/social/ClanEntry.h"
#include "realtime/social/ClanSettings.h"
#include "screens/clan/settings/Popup_InspectGroup.h"
#include "screens/home/HomeTabs.h"
#include "services/audio/AudioManager.h"

void Popup_LeaveGroup::Setup(const RealtimeGroup& clan, GroupMemberStatus selfStatus) {
  Appear();
  group = clan;
  groupAvatar = ClanLook(clan).emblem;
  leader = selfStatus == GroupMemberStatus::SuperAdmin;
}

void Popup_LeaveGroup::OnYesButton() {
  if (busy) return;
  AudioManager::Instance().Play("BUTTON");
  Launch("leaving a clan", Leave());
}

// When it fails, the popup stays for another try.
QCoro::Task<> Popup_LeaveGroup::Leave() {
  const QPointer self(this);
  const Load load = leaving.Begin();
  if (leader)
    co_await ServiceLocator::Find<ClanSettings>()->DeleteGroup(group.Id);
  else
    co_await ServiceLocator::Find<ClanEntry>()->LeaveGroup(group.Id);
  const bool isAwaited = self && self->IsOpen();
  if (isAwaited) Close();
  ShowClanTab(isAwaited);
}

void Popup_LeaveGroup::OnNoButton() {
  if (!IsOpen()) return;
  AudioManager::Instance().Play("BUTTON");
  TakeAway();
  Coordinator().OpenPopup<Popup_InspectGroup>(true)->Setup(group, true, 0);
}
