#include "realtime/notifications/LiveNotifications.h"

#include "engine/GlobalVariables.h"
#include "frame/ClientCoordinator.h"
#include "model/ClientState.h"
#include "model/EventBroker.h"
#include "realtime/CardToast.h"
#include "realtime/NakamaManager.h"
#include "realtime/notifications/CashoutResult.h"
#include "realtime/notifications/NotificationContent.h"
#include "realtime/notifications/NotificationReactions.h"
#include "services/analytics/BIManager.h"
#include "services/audio/AudioManager.h"
#include "services/texts/UtilityService.h"

using namespace NotificationReactions;
using Code = NotificationCode;

// Nobody is disturbed there.
static bool IsInOnlineMatch() {
  const Panel* top = Coordinator().PanelAtDepth<Panel>(1);
  return top && top->IsMatch() && GlobalVariables::gamePlatform == GamePlatform::Online;
}

// Friends

static QCoro::Task<> ShowFriend(NakamaManager& nakama, const Notification& notification, const char* text) {
  if (IsInOnlineMatch()) co_return;
  const QString username = ContentOf(notification)["username"].ToText();
  ShowCardToast(co_await nakama.GetUserSmallDataByUsername(username), text);
}

static QCoro::Task<> OnFriendRequest(NakamaManager& nakama, Notification notification) {
  Analytics()->GameAnalyticsDesign("Friend", "RequestReceivedOnline");
  co_await ShowFriend(nakama, notification, "received_friend_req");
}

static QCoro::Task<> OnFriendRequestAccepted(NakamaManager& nakama, Notification notification) {
  co_await ShowFriend(nakama, notification, "friend_req_accepted");
  co_await nakama.FollowAllFriends();
  co_await nakama.JoinDirectChatAllMutualFriend();
}

// Only the friend can end the friendship, whoever the notice says it is.
static void OnFriendRemoved(NakamaManager& nakama, const Notification& notification) {
  const auto card = FromJson<UserSmallData>(ContentOf(notification)["sender_small_data"]);
  const QString username = card.RealtimeName();
  const FriendData* known = nakama.mutualFriendsDictionary.Find(username);
  if (!known || known->Friend.User.Id != notification.SenderId)
    return GlobalLogger::LogWarning("Dropped a removal notice that is not from that friend");
  if (!IsInOnlineMatch()) ShowCardToast(card, "friend_removed_you");
  nakama.ForgetFriend(username);
}

static QCoro::Task<> OnMessageReceived(NakamaManager& nakama, Notification notification) {
  if (notification.Subject.contains("wants to chat"))
    co_await nakama.JoinDirectChatByUserId(notification.SenderId);
}

// The clan

static QCoro::Task<> OnGroupJoinRequestAccepted(NakamaManager& nakama, Notification) {
  const bool isInMatch = IsInOnlineMatch();
  const bool isMember = co_await nakama.HasGroup();
  if (isInMatch || !isMember) co_return;
  ShowText("clan_req_accepted");
  if (Coordinator().Flows().IsHomeUp()) Coordinator().Flows().OpenClanPage();
  Coordinator().CloseAllPopup();
}

static void OnGroupDeletedByLeader(NakamaManager& nakama, const Notification&) {
  ShowText("clan_deleted_leader");
  OpenClanPageSoon();
  nakama.ResetDonationRecordsCompletely();
}

static void OnGroupMonthlyLeaderboardReward(NakamaManager& nakama, const Notification& notification) {
  const auto texts = Texts();
  const AlertNotificationItemData alert = ReadAlert(notification);
  QString text = texts->GetGroupLocalizedString("group_monthly_leaderboard_reward_tip");
  const char* places[] = {"first", "second", "third"};
  if (alert.number >= 1 && alert.number <= 3)
    text.replace("{0}", texts->GetGeneralLocalizedString(places[alert.number - 1]));
  Coordinator().CreateToastMsg(text);
  nakama.receivedAlertsDictionary[notification.Id] = alert;
}

// Elsewhere it waits for the home screen.
static void OnCashoutResult(NakamaManager&, const Notification& notification) {
  if (!Coordinator().Flows().IsHomeUp()) return;
  const auto result = FromJsonText<CashoutResult>(notification.Content);
  if (!result.Donators.isEmpty()) Coordinator().Flows().OpenDonationResult(result);
}

// Invitations and the rest

static void ShowInvitation(const PartyInviteData& invitation) {
  const auto texts = Texts();
  const UserSmallData& sender = invitation.senderUserSmallData;
  const QString text = texts->GetCensorizedString(sender.profileName) + "  " +
                       texts->GetGeneralLocalizedString("invitation_to_game");
  const auto accept = [invitation] {
    AudioManager::Instance().Play("BUTTON");
    ServiceLocator::Find<NakamaManager>()->OnAcceptPartyInvite(invitation);
  };
  LoadCard(sender, [=](const QUrl& avatar, const QUrl& frame) {
    Coordinator().CreateAcceptToastMsg(text, avatar, frame, 3, accept);
    Events()->CallReceivedNewPartyInviteNotification();
  });
}

static void OnPartyInvite(NakamaManager& nakama, const Notification& notification) {
  const PartyInviteData invitation = ReadPartyInvite(notification);
  nakama.receivedPartyInviteDictionary[notification.Id] = invitation;
  if (!IsInOnlineMatch()) ShowInvitation(invitation);
}

static void OnDailyLoginRewards(NakamaManager&, const Notification& notification) {
  TakeOverRewards(notification, false);
}

static void OnDeveloperAnnouncement(NakamaManager&, const Notification& notification) {
  if (ClientState::isVarezoduNabar) FileAnnouncement(notification);
}

// By code, those that wait for the server apart. Every other notification is only deleted.
static const OrderedMap<Code, void (*)(NakamaManager&, const Notification&)> steps{
    {Code::DailyLoginRewards, OnDailyLoginRewards},
    {Code::CashoutResult, OnCashoutResult},
    {Code::FeatureScope, SwitchDonations},
    {Code::AdRewardCooldown, TakeOverAdCooldown},
    {Code::GroupDeletedByLeader, OnGroupDeletedByLeader},
    {Code::GroupLevelUp, ReportClanLevel},
    {Code::DeveloperWarning, ShowWarning},
    {Code::DeveloperAnnouncment, OnDeveloperAnnouncement},
    {Code::PartyInvite, OnPartyInvite},
    {Code::FriendRemoved, OnFriendRemoved},
    {Code::GroupMonthlyLeaderboardReward, OnGroupMonthlyLeaderboardReward},
};
static const OrderedMap<Code, QCoro::Task<> (*)(NakamaManager&, Notification)> flows{
    {Code::GroupJoinRequestAccepted, OnGroupJoinRequestAccepted},
    {Code::FriendRequestAccepted, OnFriendRequestAccepted},
    {Code::FriendRequest, OnFriendRequest},
    {Code::MessageReceivedFromUserX, OnMessageReceived},
};

static bool StaysStored(Code code) {
  return code == Code::DeveloperAnnouncment || code == Code::PartyInvite ||
         code == Code::GroupMonthlyLeaderboardReward ||
         (code == Code::CashoutResult && !Coordinator().Flows().IsHomeUp());
}

LiveNotifications::LiveNotifications(NakamaManager& nakama) : nakama(nakama) {
  nakama.OnNewSocket([this](NakamaSocket& socket, QObject* owner) {
    socket.ReceivedNotification.Add(
        owner, [this](const Notification& notification) { OnReceivedNotification(notification); });
  });
}

void LiveNotifications::OnReceivedNotification(const Notification& notification) {
  Launch("a notification", Handle(notification));
}

QCoro::Task<> LiveNotifications::Handle(Notification notification) {
  const auto self = nakama.shared_from_this();
  const auto code = Code(notification.Code);
  const bool staysStored = StaysStored(code);
  if (const auto* step = steps.Find(code)) (**step)(nakama, notification);
  if (const auto* flow = flows.Find(code)) co_await (**flow)(nakama, notification);
  if (!staysStored) co_await nakama.DeleteNotificationId(notification.Id);
  if (code != Code::MessageReceivedFromUserX) Events()->CallReceivedNotification();
}
