#include "screens/clan/GroupChatInformationPresenter.h"

#include "frame/ClientCoordinator.h"
#include "frame/look/ClanLook.h"
#include "frame/look/PresenceLook.h"
#include "realtime/social/ClanMembers.h"
#include "screens/clan/settings/Popup_InspectGroup.h"
#include "services/audio/AudioManager.h"
#include "services/texts/UtilityService.h"

void GroupChatInformationPresenter::Setup() {
  ShowClan();
  Launch("who of the clan is around", CountOnlineMembers());
}

void GroupChatInformationPresenter::ShowClan() {
  const RealtimeGroup clan = ServiceLocator::Find<OwnClan>()->group.value();
  const ClanLook look(clan);
  groupAvatar = look.emblem;
  groupLevel = look.level;
  groupNameText = UtilityService::GetCensorizedString(clan.Name);
}

QCoro::Task<> GroupChatInformationPresenter::CountOnlineMembers() {
  const QPointer self(this);
  const auto clan = ServiceLocator::Find<OwnClan>();
  const RealtimeGroup asked = *clan->group;
  const QStringList online = co_await ServiceLocator::Find<ClanMembers>()->GetOnlineGroupUsers(asked);
  if (!self || clan->GroupId() != asked.Id) co_return;
  const bool isAlone = online.size() < 2;  // the player himself is one of them
  onlineIcon = PresenceLook(isAlone ? FriendStatus::Offline : FriendStatus::Menu).icon;
  const auto texts = Texts();
  onlineText = LudoExtension::ToFixFarsi(isAlone ? texts->GetGeneralLocalizedString("nobody_online")
                                                 : QStringLiteral("%1: %2 %3")
                                                       .arg(texts->GetCommenLocalizedString("online"))
                                                       .arg(online.size())
                                                       .arg(texts->GetGeneralLocalizedString("person")));
}

void GroupChatInformationPresenter::HeaderButton() {
  AudioManager::Instance().Play("BUTTON");
  if (const auto clan = ServiceLocator::Find<OwnClan>(); clan->group)
    Coordinator().OpenPopup<Popup_InspectGroup>(false)->Setup(*clan->group, true, 0);
}
