#include "screens/clan/GroupPage.h"

#include "frame/KeepAsking.h"
#include "model/ProgressionManager.h"
#include "realtime/social/OwnClan.h"

void GroupPage::OnShown() {
  const Load load = loads.Begin();
  KeepAsking("the clan's tab", load, [this, load] { return Show(load); });
}

void GroupPage::OnHidden() {
  loads.Begin();  // what is on its way would show nobody anything
  groupChatSection.OnHidden();
  playerHasNoGroupSection.OnHidden();
}

// A chat that is here already goes on where it was. Where the server doesn't answer, the clan is shown as it
// was known last.
QCoro::Task<bool> GroupPage::Show(Load load) {
  const auto clan = ServiceLocator::Find<OwnClan>();
  bool isAnswered = true;
  try {
    co_await clan->HasGroup();
  } catch (const std::exception& error) {
    GlobalLogger::LogException("the own clan", error);
    isAnswered = false;
  }
  if (!load || (!isAnswered && !clan->group)) co_return false;
  if (clan->group && !clan->groupChatChannelId.isNull())
    SwitchSections(GroupChat);
  else
    Setup();
  co_return isAnswered;
}

void GroupPage::Setup() {
  ClearGroupData();
  const bool isMember = ServiceLocator::Find<OwnClan>()->group.has_value();
  const bool mayJoin =
      isMember || ServiceLocator::Find<ProgressionManager>()->IsUnlocked(UnlockableSectionName::Group);
  SwitchSections(isMember ? GroupChat : mayJoin ? PlayerHasNoGroup : PlayerLevelBelow);
}

// Whatever was seen before stays until there is a clan to show.
void GroupPage::SwitchSections(Section type) {
  if (type == GroupChat && !ServiceLocator::Find<OwnClan>()->group)
    return GlobalLogger::LogError("nakamaManager.group must be not null in chat group section");
  if (type != GroupChat) groupChatSection.OnHidden();
  if (type != PlayerHasNoGroup) playerHasNoGroupSection.OnHidden();
  if (type == GroupChat) groupChatSection.Setup();
  if (type == PlayerHasNoGroup)
    playerHasNoGroupSection.Setup([self = QPointer(this)](int next) {
      if (self) self->SwitchSections(Section(next));
    });
  section = type;
}
