#pragma once

#include <QCoro/QCoroTask>

#include "frame/ClickPopup.h"
#include "frame/Load.h"
#include "model/GroupMemberStatus.h"
#include "platform/Rows.h"
#include "screens/clan/settings/GroupMemberItemPresenter.h"

// A clan and everybody in it, the best first, and what the player can do here.
class Popup_InspectGroup : public ClickPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  VIEW(QUrl, groupAvatar);
  VIEW(QString, groupLevel);
  VIEW(QString, groupNameText);
  VIEW(QString, groupDescriptionText);
  VIEW(QString, locationText);  // empty where places aren't shown
  VIEW(QString, donationInfo);
  VIEW(QString, donationCount);
  VIEW(QString, memberCountText);
  VIEW(bool, loading){false};
  VIEW_ROWS(GroupMemberItemPresenter, members);

  VIEW(bool, settingGroupButton){false};
  VIEW(bool, searchGroupButton){false};
  VIEW(bool, joinGroupButton){false};
  VIEW(bool, requestJoinGroupButton){false};
  VIEW(bool, pendingMark){false};
  VIEW(bool, leaveGroupButton){false};
  VIEW(bool, groupXpBtn){false};
  VIEW(bool, shareGroupInvitaionButton){false};
  VIEW(bool, reportSection){false};
  VIEW(bool, isJoining){false};  // the ways in rest meanwhile

  // A public card offers no report.
  void Setup(const RealtimeGroup& group, bool publicProfile, int groupPopupCounter);
  void RefetchRefreshGroup();  // the own clan, as it was changed
  void Close() override;

  Q_INVOKABLE void OnJoinGroupButton();  // also asks a closed clan
  Q_INVOKABLE void OnLeaveGroupButton();
  Q_INVOKABLE void OnSearchGroupButton();
  Q_INVOKABLE void OnGroupSettingButton();
  Q_INVOKABLE void OnGroupXpButton();
  Q_INVOKABLE void OnShareGroupInvitaionButton();
  Q_INVOKABLE void ReportButton();
  void OpenProfileInspect(const QString& velmoraNumericId);

 private:
  void ShowClan();
  void FollowOwnClan();
  QCoro::Task<bool> ShowMembers(Load load);
  void List(const QList<GroupUser>& listed);
  void SwitchUiBaseOnGroupMemberStatus(GroupMemberStatus status);
  QCoro::Task<> Join();

  RealtimeGroup group;
  int groupPopupCounter = 0;
  GroupMemberStatus selfStatus = GroupMemberStatus::None;
  Loads loads{loading}, joins{isJoining};
};
