#include "realtime/notifications/NotificationReactions.h"

#include "model/AccountManager.h"
#include "model/ClientState.h"
#include "model/EventBroker.h"
#include "model/GameConfigurationManager.h"
#include "platform/DateText.h"
#include "realtime/NakamaManager.h"
#include "realtime/notifications/NotificationContent.h"
#include "realtime/notifications/ShownNotification.h"
#include "services/analytics/BIManager.h"

using Code = NotificationCode;

// Each answers as `ReactTo` does.
namespace {

void Show(ShownNotification& shown) {
  Events()->CallNotificationToShow(shown);
}

QCoro::Task<bool> OnlyShow(NakamaManager&, ShownNotification& shown) {
  Show(shown);
  co_return true;
}

// Rewards

// Only newer ones count. A live one leaves the welcome-back reward as it is.
QCoro::Task<bool> OnDailyLoginRewards(NakamaManager&, ShownNotification& shown) {
  GlobalLogger::Log(" REWAAAAAAAAAAAAAAAAAAAAARD " + shown.notification.Content);
  auto rewards = FromJsonText<NakamaRewardRecords>(shown.notification.Content);
  auto& held = Account()->NakamaRewardRecords;
  if (held) {
    if (held->CalculationUnixDate >= rewards.CalculationUnixDate) co_return true;
    rewards.NextGemTime = held->NextGemTime;  // has notifications of its own
    if (!shown.isReplayed) rewards.EligibleWelcomeBackReward = held->EligibleWelcomeBackReward;
  }
  held = rewards;
  Show(shown);
  co_return true;
}

QCoro::Task<bool> OnAdRewardCooldown(NakamaManager&, ShownNotification& shown) {
  GlobalLogger::Log("Ad Reward Record: " + shown.notification.Content);
  auto rewards = FromJsonText<NakamaRewardRecords>(shown.notification.Content);
  rewards.CalculationUnixDate = 0;  // any record of a day is newer
  auto& held = Account()->NakamaRewardRecords;
  if (held)
    held->NextGemTime = rewards.NextGemTime;
  else
    held = rewards;
  co_return true;
}

// Friends

QCoro::Task<UserSmallData> SenderOf(NakamaManager& nakama, const ShownNotification& shown) {
  return nakama.GetUserSmallDataByUsername(ContentOf(shown.notification)["username"].ToText());
}

QCoro::Task<bool> OnFriendRequest(NakamaManager& nakama, ShownNotification& shown) {
  Analytics()->GameAnalyticsDesign("Friend", "RequestReceivedOnline");
  shown.sender = co_await SenderOf(nakama, shown);
  Show(shown);
  co_return true;
}

QCoro::Task<bool> OnFriendRequestAccepted(NakamaManager& nakama, ShownNotification& shown) {
  shown.sender = co_await SenderOf(nakama, shown);
  co_await nakama.MeetNewFriend(shown.notification.SenderId);
  Show(shown);
  co_return true;
}

// Only the friend can end the friendship, whoever the notice says it is.
QCoro::Task<bool> OnFriendRemoved(NakamaManager& nakama, ShownNotification& shown) {
  shown.sender = FromJson<UserSmallData>(ContentOf(shown.notification)["sender_small_data"]);
  const QString username = shown.sender.RealtimeName();
  if (!nakama.mutualFriendsDictionary.Contains(username) ||
      nakama.IsSomebodyElse(shown.notification.SenderId, username)) {
    GlobalLogger::LogWarning("Dropped a removal notice that is not from that friend");
    co_return true;
  }
  nakama.ForgetFriend(username);
  Show(shown);
  co_return true;
}

QCoro::Task<bool> OnMessageReceived(NakamaManager& nakama, ShownNotification& shown) {
  if (shown.notification.Subject.contains("wants to chat"))
    co_await nakama.JoinDirectChatByUserId(shown.notification.SenderId);
  co_return true;
}

// The notifications popup lists invitations while they are open: for two hours. Those of older clients don't
// tell the arena.
QCoro::Task<bool> OnPartyInvite(NakamaManager& nakama, ShownNotification& shown) {
  static constexpr int openSeconds = 120 * 60;
  if (!shown.isReplayed) {
    nakama.FileInvitation(shown.notification);
    Show(shown);
    co_return false;
  }
  const QDateTime created = DateFromText(shown.notification.CreateTime);
  if (!created.isValid()) throw JsonError("an invitation without a time");
  co_return created.secsTo(Configuration()->GetCurrentServerTimeUtc()) > openSeconds ||
      !ContentOf(shown.notification).ContainsKey("arena_id");
}

// The clan

QCoro::Task<bool> OnGroupJoinRequestAccepted(NakamaManager& nakama, ShownNotification& shown) {
  const bool isMember = co_await nakama.HasGroup();
  if (isMember) Show(shown);
  co_return true;
}

QCoro::Task<bool> OnGroupDeletedByLeader(NakamaManager& nakama, ShownNotification& shown) {
  if (shown.isReplayed)
    co_await nakama.HasGroup();
  else
    nakama.ResetDonationRecordsCompletely();
  Show(shown);
  co_return true;
}

QCoro::Task<bool> OnGroupLevelUp(NakamaManager&, ShownNotification& shown) {
  GlobalLogger::Log(" GroupLevelUp " + shown.notification.Content);
  const JsonNode content = ContentOf(shown.notification);
  GlobalLogger::Log([&] { return content.ToJsonPrettyPrintString(); });
  Analytics()->GameAnalyticsDesign("Group", "Level", "LevelUp", content["group_level"].ToText());
  co_return true;
}

// The notifications popup lists it until its reward is claimed.
QCoro::Task<bool> OnGroupMonthlyLeaderboardReward(NakamaManager& nakama, ShownNotification& shown) {
  nakama.receivedAlertsDictionary[shown.notification.Id] = ReadAlert(shown.notification);
  if (!shown.isReplayed) Show(shown);
  co_return false;
}

QCoro::Task<bool> OnCashoutResult(NakamaManager&, ShownNotification& shown) {
  Show(shown);
  co_return shown.wasShown;
}

// The developers

bool MayDonate(const JsonNode& donation, const QString& userId) {
  switch (donation["scope"].ToInt()) {
    case 1:
      return FromJson<QStringList>(donation["developers"]).contains(userId);
    case 2:
      return false;
    default:
      return true;
  }
}

QCoro::Task<bool> OnFeatureScope(NakamaManager& nakama, ShownNotification& shown) {
  const JsonNode donation = ContentOf(shown.notification).Get("donation");
  const bool isAvailable = donation && MayDonate(donation, nakama.GetNakamaUserId());
  Configuration()->FeaturesScopeList += {Feature::Donation, isAvailable};
  co_return true;
}

QCoro::Task<bool> OnDeveloperAnnouncement(NakamaManager&, ShownNotification& shown) {
  auto& personal = Configuration()->PersonalDeveloperAnnouncements;
  const QString& id = shown.notification.Id;
  if ((!shown.isReplayed && !ClientState::isVarezoduNabar) || personal.Contains(id)) co_return false;
  DeveloperAnnouncement announcement(ContentOf(shown.notification));
  announcement.ID = id;
  personal[id] = announcement;
  std::stable_sort(personal.begin(), personal.end(),
                   [](const auto& a, const auto& b) { return a.second.Order < b.second.Order; });
  co_return false;
}

// The others bring nothing.
using Reaction = QCoro::Task<bool> (*)(NakamaManager&, ShownNotification&);
const OrderedMap<Code, Reaction> reactions{
    {Code::DailyLoginRewards, OnDailyLoginRewards},
    {Code::AdRewardCooldown, OnAdRewardCooldown},
    {Code::PartyInvite, OnPartyInvite},
    {Code::GroupJoinRequestAccepted, OnGroupJoinRequestAccepted},
    {Code::GroupDeletedByLeader, OnGroupDeletedByLeader},
    {Code::GroupLevelUp, OnGroupLevelUp},
    {Code::GroupMonthlyLeaderboardReward, OnGroupMonthlyLeaderboardReward},
    {Code::CashoutResult, OnCashoutResult},
    {Code::FeatureScope, OnFeatureScope},
    {Code::DeveloperWarning, OnlyShow},
    {Code::DeveloperAnnouncment, OnDeveloperAnnouncement},
};
// After a while away the lists of friends tell the same.
const OrderedMap<Code, Reaction> liveReactions{
    {Code::FriendRequest, OnFriendRequest},
    {Code::FriendRequestAccepted, OnFriendRequestAccepted},
    {Code::FriendRemoved, OnFriendRemoved},
    {Code::MessageReceivedFromUserX, OnMessageReceived},
};

}  // namespace

QCoro::Task<bool> ReactTo(NakamaManager& nakama, RealtimeNotification notification, bool isReplayed) {
  if (isReplayed && nakama.settledNotifications.contains(notification.Id)) co_return true;
  ShownNotification shown{notification, isReplayed};
  const Reaction* reaction = reactions.Find(shown.Code());
  if (!reaction && !isReplayed) reaction = liveReactions.Find(shown.Code());
  bool isSettled = true;
  if (reaction) isSettled = co_await (**reaction)(nakama, shown);
  if (isSettled) nakama.settledNotifications += notification.Id;
  co_return isSettled;
}
