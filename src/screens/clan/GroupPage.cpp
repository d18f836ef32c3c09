#include "screens/clan/GroupPage.h"

#include "model/ProgressionManager.h"
#include "realtime/social/OwnClan.h"

using Section = GroupPageSectionTypes;

void GroupPage::OnShown() {
  Launch("the clan's tab", Show());
}

void GroupPage::OnHidden() {
  loads.Begin();  // what is on its way would show nobody anything
  groupChatSection.OnHidden();
  playerHasNoGroupSection.OnHidden();
}

// A chat that is here already goes on where it was.
QCoro::Task<> GroupPage::Show() {
  const Load load = loads.Begin();
  const auto clan = ServiceLocator::Find<OwnClan>();
  co_await clan->HasGroup();
  if (!load) co_return;
  if (!clan->group || clan->groupChatChannelId.isNull()) co_return Setup();
  const LastMessage last =
      co_await ServiceLocator::Find<ChatChannels>()->FetchLastMessage(clan->groupChatChannelId);
  if (!load) co_return;
  GroupChatPresenter::MarkSeen(last.MessageId);
  SwitchSections(Section::GroupChat);
}

void GroupPage::Setup() {
  ClearGroupData();
  const bool isMember = ServiceLocator::Find<OwnClan>()->group.has_value();
  const bool mayJoin =
      isMember || ServiceLocator::Find<ProgressionManager>()->IsUnlocked(UnlockableSectionName::Group);
  SwitchSections(isMember  ? Section::GroupChat
                 : mayJoin ? Section::PlayerHasNoGroup
                           : Section::PlayerLevelBelow);
}

// Whatever was seen before stays until there is a clan to show.
void GroupPage::SwitchSections(GroupPageSectionTypes type) {
  if (type == Section::GroupChat && !ServiceLocator::Find<OwnClan>()->group)
    return GlobalLogger::LogError("nakamaManager.group must be not null in chat group section");
  if (type != Section::GroupChat) groupChatSection.OnHidden();
  if (type != Section::PlayerHasNoGroup) playerHasNoGroupSection.OnHidden();
  if (type == Section::GroupChat) groupChatSection.Setup();
  if (type == Section::PlayerHasNoGroup)
    playerHasNoGroupSection.Setup([self = QPointer(this)](int next) {
      if (self) self->SwitchSections(Section(next));
    });
  section = int(type);
}
