#include "screens/notifications/Popup_Notifications.h"

#include "frame/ClientCoordinator.h"
#include "model/EventBroker.h"
#include "model/RealtimeName.h"
#include "realtime/UserRecords.h"
#include "realtime/notifications/StoredNotifications.h"
#include "realtime/social/DirectChats.h"
#include "realtime/social/Friends.h"
#include "screens/party/PartyEntry.h"
#include "services/texts/UtilityService.h"

void Popup_Notifications::Setup(Action closed) {
  onCloseAction = std::move(closed);
  Appear();
  tabManager.OnTabSwitched.Add(this, [this](int last, int tab) { TabChanged(last, tab); });
  Events()->ReceivedNewPartyInviteNotification.Add(this, [this] {
    if (Coordinator().PopupIsUp<Popup_Notifications>()) Launch("a new invitation", SetupInviteContent());
  });
  Launch("the tabs' marks", CheckTabAlerts());
  Launch("the notifications", LoadContent());
}

// One list that can't be had leaves the others.
QCoro::Task<> Popup_Notifications::LoadContent() {
  const Load load = loads.Begin();
  SetupAlertContent();
  auto asksInvitations = Launch("invitations", SetupInviteContent());
  auto asksRequests = Launch("friend requests", SetupFriendRequestContent());
  co_await asksInvitations;
  co_await asksRequests;
}

void Popup_Notifications::Close() {
  if (!IsOpen()) return;
  MarkSeen(tabManager.currentIndex);
  if (onCloseAction) onCloseAction();
  AloudPopup::Close();
}

// Tabs

QCoro::Task<> Popup_Notifications::CheckTabAlerts() {
  inviteTabAlert = false;
  friendRequestTabAlert = false;
  const QPointer self(this);
  const auto notifications = ServiceLocator::Find<StoredNotifications>();
  const auto friends = ServiceLocator::Find<Friends>();
  co_await notifications->FetchPartyInviteNotifications(100);
  const QStringList invited = notifications->receivedPartyInviteDictionary.Keys();
  const Friends::List requests = co_await friends->GetFriendRequestList();
  if (!self) co_return;
  if (!invited.isEmpty() && invited.last() != StoredNotifications::LastSeenInviteNotificationId())
    inviteTabAlert = true;
  else if (!requests.isEmpty() &&
           requests.last().User.Username != StoredNotifications::LastSeenFriendRequestNotificationId())
    friendRequestTabAlert = true;
}

void Popup_Notifications::TabChanged(int last, int tab) {
  if (tab == AlertTab) alertTabAlert = false;
  MarkSeen(last);  // it may be the one that the popup opened with
  MarkSeen(tab);
  Launch("the tabs' marks", CheckTabAlerts());
}

// Of those that are left: whoever answers the newest has seen the one before it, too.
void Popup_Notifications::MarkSeen(int tab) const {
  if (tab == InviteTab && invitations.size() > 0)
    StoredNotifications::SetLastSeenInviteNotificationId(invitations.at(0)->invitation.notificationId);
  if (tab == FriendRequestTab && friendRequests.size() > 0)
    StoredNotifications::SetLastSeenFriendRequestNotificationId(
        RealtimeNameOf(friendRequests.at(0)->velmoraNumericId));
}

// Friend requests

FriendItemPresenter* Popup_Notifications::RequestOf(const QString& velmoraNumericId) const {
  for (int i = 0; i < friendRequests.size(); ++i)
    if (friendRequests.at(i)->velmoraNumericId == velmoraNumericId) return friendRequests.at(i);
  return nullptr;
}

QCoro::Task<> Popup_Notifications::SetupFriendRequestContent() {
  const QPointer self(this);
  const Friends::List requests = co_await ServiceLocator::Find<Friends>()->GetFriendRequestList();
  if (!self) co_return;
  for (const RealtimeFriend& request : requests) {
    const UserSmallData card = UserRecords::ExtractSmallDataFromUser(request.User);
    if (RequestOf(card.velmoraNumericId)) continue;
    auto* row = new FriendItemPresenter;
    row->SetupRequest(
        card, request.User.Id, [this](const QString& id) { return AcceptRequest(id); },
        [this](const QString& id) { return RejectRequest(id); });
    friendRequests.Insert(0, row);
  }
}

QCoro::Task<> Popup_Notifications::AcceptRequest(QString velmoraNumericId) {
  const QPointer self(this);
  const auto chats = ServiceLocator::Find<DirectChats>();
  if (!ServiceLocator::Find<NakamaConnection>()->IsConnected())
    co_return Coordinator().ShowError(TarnwickErrorType::NakamaConnectionFail, true,
                                      [] { Coordinator().ReloadGame(); });
  const QString userId =
      co_await ServiceLocator::Find<UserRecords>()->GetOtherUsersByUsername(RealtimeNameOf(velmoraNumericId));
  if (userId.isEmpty())
    co_return GlobalLogger::LogError("nakama id is empty in add friend tab friend " + velmoraNumericId);
  const bool isFriend = co_await chats->Befriend(userId);
  if (!self || !isFriend) co_return;
  if (FriendItemPresenter* row = RequestOf(velmoraNumericId)) friendRequests.Remove(row);
}

QCoro::Task<> Popup_Notifications::RejectRequest(QString velmoraNumericId) {
  const QPointer self(this);
  const FriendItemPresenter* asking = RequestOf(velmoraNumericId);
  if (!asking) co_return;
  co_await ServiceLocator::Find<Friends>()->RemoveFriendRequestByUserID(asking->requestID);
  if (!self) co_return;
  if (FriendItemPresenter* row = RequestOf(velmoraNumericId)) friendRequests.Remove(row);
}

// Invitations into parties

InviteNotificationItemPresenter* Popup_Notifications::InvitationOf(const QString& notificationId) const {
  for (int i = 0; i < invitations.size(); ++i)
    if (invitations.at(i)->invitation.notificationId == notificationId) return invitations.at(i);
  return nullptr;
}

QCoro::Task<> Popup_Notifications::SetupInviteContent() {
  const QPointer self(this);
  const auto server = ServiceLocator::Find<StoredNotifications>();
  co_await server->FetchPartyInviteNotifications(100);
  if (!self) co_return;
  const auto& received = server->receivedPartyInviteDictionary;
  for (int i = invitations.size() - 1; i >= 0; --i)
    if (!received.Contains(invitations.at(i)->invitation.notificationId))
      invitations.Remove(invitations.at(i));
  for (const auto& [id, invitation] : received) {
    if (InvitationOf(id)) continue;
    auto* row = new InviteNotificationItemPresenter;
    row->Setup(
        invitation, [this](const PartyInviteData& data) { return OnAcceptPartyInvite(data); },
        [this](const PartyInviteData& data) { return OnRejectPartyInvite(data); });
    invitations.Insert(0, row);
  }
}

// However it ends, this popup goes: the lobby opens, or a notice takes its place.
QCoro::Task<> Popup_Notifications::OnAcceptPartyInvite(PartyInviteData invitation) {
  const Load load = loads.Begin();
  co_await PartyEntry::Accept(invitation, PartyEntry::Caller::Notifications);
  if (load) Close();
}

QCoro::Task<> Popup_Notifications::OnRejectPartyInvite(PartyInviteData invitation) {
  const QPointer self(this);
  co_await ServiceLocator::Find<StoredNotifications>()->DeleteNotificationId(invitation.notificationId);
  if (!self) co_return;
  if (auto* row = InvitationOf(invitation.notificationId)) invitations.Remove(row);
}

// What the clan has won

void Popup_Notifications::SetupAlertContent() {
  const auto& received = ServiceLocator::Find<StoredNotifications>()->receivedAlertsDictionary;
  alertTabAlert = !received.IsEmpty();
  for (const auto& [id, alert] : received) {
    if (alert.code != NotificationCode::GroupMonthlyLeaderboardReward) continue;
    auto* row = new GroupMonthlyLeaderboardReaward;
    row->SetItemData(alert.number, id, [self = QPointer(this), notificationId = id] {
      ServiceLocator::Find<StoredNotifications>()->receivedAlertsDictionary.Remove(notificationId);
      if (self) self->TakeAway();
      Events()->CallReceivedNotification();  // the bell looks again
    });
    alerts.Append(row);
  }
}
