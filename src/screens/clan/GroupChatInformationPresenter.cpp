#include "screens/clan/GroupChatInformationPresenter.h"

#include "frame/ClientCoordinator.h"
#include "frame/KeepAsking.h"
#include "frame/look/ClanLook.h"
#include "frame/look/PresenceLook.h"
#include "realtime/social/ClanMembers.h"
#include "screens/clan/settings/Popup_InspectGroup.h"
#include "services/audio/AudioManager.h"
#include "services/texts/UtilityService.h"

void GroupChatInformationPresenter::Setup() {
  ShowClan();
  const Load load = counts.Begin();
  KeepAsking("who of the clan is around", load, [this, load] { return CountOnlineMembers(load); });
}

void GroupChatInformationPresenter::ShowClan() {
  const RealtimeGroup clan = ServiceLocator::Find<OwnClan>()->group.value();
  const ClanLook look(clan);
  groupAvatar = look.emblem;
  groupLevel = look.level;
  groupNameText = UtilityService::GetCensorizedString(clan.Name);
}

QCoro::Task<bool> GroupChatInformationPresenter::CountOnlineMembers(Load load) {
  const auto clan = ServiceLocator::Find<OwnClan>();
  if (!clan->group) co_return true;  // the player has left it
  const RealtimeGroup asked = *clan->group;
  const QStringList online = co_await ServiceLocator::Find<ClanMembers>()->GetOnlineGroupUsers(asked);
  if (!load || clan->GroupId() != asked.Id) co_return true;
  const bool isAlone = online.size() < 2;  // the player himself is one of them
  onlineIcon = PresenceLook(isAlone ? FriendStatus::Offline : FriendStatus::Menu).icon;
  const auto texts = Texts();
  onlineText = LudoExtension::ToFixFarsi(isAlone ? texts->GetGeneralLocalizedString("nobody_online")
                                                 : texts->GetCommenLocalizedString("online") + ": " +
                                                       AmountText(online.size(), {"General", "person"}));
  co_return true;
}

void GroupChatInformationPresenter::HeaderButton() {
  AudioManager::Instance().Play("BUTTON");
  if (const auto clan = ServiceLocator::Find<OwnClan>(); clan->group)
    Coordinator().OpenPopup<Popup_InspectGroup>(false)->Setup(*clan->group, true, 0);
}
