#pragma once

#include <QCoro/QCoroTask>

#include "frame/Page.h"
#include "screens/clan/GroupChatSection.h"
#include "screens/clan/settings/PlayerHasNoGroupSection.h"

// The clan's tab: its chat; or clans to choose from; or, for a beginner, the level that he needs.
class GroupPage : public Page {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the home screen")

 public:
  enum Section { NotKnown = -1, PlayerLevelBelow, PlayerHasNoGroup, GroupChat };
  Q_ENUM(Section)

  VIEW(int, section){NotKnown};  // before the server has answered
  VIEW(bool, loading){false};
  VIEW_OBJECT(PlayerHasNoGroupSection, playerHasNoGroupSection);
  VIEW_OBJECT(GroupChatSection, groupChatSection);

  void OnShown() override;
  void OnHidden() override;

  void Setup();  // by what is known of the clan; its chat begins anew
  void SwitchSections(Section type);
  void ClearGroupData() { groupChatSection.ClearData(); }

 private:
  QCoro::Task<bool> Show(Load load);

  Loads loads{loading};
};
