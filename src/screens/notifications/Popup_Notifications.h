#pragma once

#include "frame/AloudPopup.h"
#include "frame/ui/TabManager.h"
#include "platform/Rows.h"
#include "screens/friends/FriendItemPresenter.h"
#include "screens/notifications/GroupMonthlyLeaderboardReaward.h"
#include "screens/notifications/InviteNotificationItemPresenter.h"

// Requests for friendship, invitations to play, and what the clan has won. Each is answered on the spot.
class Popup_Notifications : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  using Action = std::function<void()>;
  enum Tab { FriendRequestTab = 0, InviteTab = 1, AlertTab = 2 };
  Q_ENUM(Tab)

  VIEW(bool, loading){false};
  VIEW(bool, friendRequestTabAlert){false};  // its newest hasn't been seen
  VIEW(bool, inviteTabAlert){false};
  VIEW(bool, alertTabAlert){false};
  VIEW_OBJECT(TabManager, tabManager){TabType::EmbededTab, FriendRequestTab};
  VIEW_ROWS(FriendItemPresenter, friendRequests);  // the newest first, as the invitations
  VIEW_ROWS(InviteNotificationItemPresenter, invitations);
  VIEW_ROWS(GroupMonthlyLeaderboardReaward, alerts);

  void Setup(Action closed);
  void Close() override;

 private:
  QCoro::Task<> LoadContent();
  QCoro::Task<> CheckTabAlerts();
  void TabChanged(int last, int tab);
  void MarkSeen(int tab) const;

  QCoro::Task<> SetupFriendRequestContent();
  QCoro::Task<> AcceptRequest(QString velmoraNumericId);
  QCoro::Task<> RejectRequest(QString velmoraNumericId);
  FriendItemPresenter* RequestOf(const QString& velmoraNumericId) const;

  QCoro::Task<> SetupInviteContent();
  QCoro::Task<> OnAcceptPartyInvite(PartyInviteData invitation);
  QCoro::Task<> OnRejectPartyInvite(PartyInviteData invitation);
  InviteNotificationItemPresenter* InvitationOf(const QString& notificationId) const;

  void SetupAlertContent();

  Action onCloseAction;
  Loads loads{loading};
};
