#include "realtime/notifications/NotificationReactions.h"

#include "model/AccountManager.h"
#include "model/ClientState.h"
#include "model/EventBroker.h"
#include "model/GameConfigurationManager.h"
#include "platform/DateText.h"
#include "platform/Pause.h"
#include "realtime/NakamaManager.h"
#include "realtime/notifications/NotificationContent.h"
#include "realtime/notifications/ShownNotification.h"
#include "services/analytics/BIManager.h"

using Code = NotificationCode;

namespace {

// Who may tell of something. The operators have no account, and may tell of everything.
enum class Teller { Operators, ClanLeader, ClanElder, Friend, Anybody };

// Of a clan that is gone nobody can say who led it: its end is true for whoever has been in one.
QCoro::Task<bool> HasRoleInOwnClan(NakamaManager& nakama, QString userId, GroupMemberStatus role) {
  const bool hadClan = nakama.group || !ClanBoards::LastSeenGroupChatChannelMessageId().isEmpty();
  const bool isGone = hadClan && role == GroupMemberStatus::SuperAdmin;
  const bool hasClan = co_await nakama.HasGroup();
  if (!hasClan) co_return isGone;
  const ClanMembers::Members members =
      co_await nakama.GetGroupMembersList(nakama.GroupId(), GroupMemberStatus::None);
  if (members.isEmpty()) co_return isGone;  // since the last question
  co_return std::ranges::any_of(members, [&](const GroupUser& member) {
    return member.User.Id == userId && member.State <= int(role);
  });
}

// Players can have the server send notices of every kind.
QCoro::Task<bool> MayTell(NakamaManager& nakama, Teller teller, QString sender) {
  if (teller == Teller::Anybody || !nakama.IsFromAnother(sender)) co_return true;
  switch (teller) {
    case Teller::ClanLeader:
      try {
        co_return co_await HasRoleInOwnClan(nakama, sender, GroupMemberStatus::SuperAdmin);
      } catch (const std::exception& error) {
        if (!nakama.group) throw;
        GlobalLogger::LogException("who leads the clan", error);
      }
      co_return true;  // the clan may just be going: the reaction looks whether it does
    case Teller::ClanElder:
      co_return co_await HasRoleInOwnClan(nakama, sender, GroupMemberStatus::Admin);
    case Teller::Friend:
      if (nakama.NameOfFriend(sender).isEmpty()) co_await nakama.GetFriendMutualList();  // since a moment ago
      co_return !nakama.NameOfFriend(sender).isEmpty();
    default:
      co_return false;
  }
}

// The reactions: each answers as `ReactTo` does.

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

// The player that a notice names. Another one speaks in his name: then there is none.
QCoro::Task<std::optional<UserSmallData>> SenderOf(NakamaManager& nakama, RealtimeNotification notification) {
  const QString username = ContentOf(notification)["username"].ToText();
  const std::optional<RealtimeUser> user = co_await nakama.GetUserAccountByUsername(username);
  if (!user) throw RealtimeError(0, "no user " + username);
  if (nakama.IsFromAnother(notification.SenderId) && notification.SenderId != user->Id) {
    GlobalLogger::LogWarning("Dropped a notice in the name of " + username);
    co_return std::nullopt;
  }
  co_return UserRecords::ExtractSmallDataFromUser(*user);
}

QCoro::Task<bool> OnFriendRequest(NakamaManager& nakama, ShownNotification& shown) {
  const std::optional<UserSmallData> sender = co_await SenderOf(nakama, shown.notification);
  if (!sender) co_return true;
  Analytics()->GameAnalyticsDesign("Friend", "RequestReceivedOnline");
  shown.sender = *sender;
  Show(shown);
  co_return true;
}

QCoro::Task<bool> OnFriendRequestAccepted(NakamaManager& nakama, ShownNotification& shown) {
  const std::optional<UserSmallData> sender = co_await SenderOf(nakama, shown.notification);
  if (!sender) co_return true;
  shown.sender = *sender;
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
  const QString username = nakama.NameOfFriend(shown.notification.SenderId);
  if (!username.isEmpty() && shown.notification.Subject.contains("wants to chat"))
    co_await nakama.HearFirstWords(username);
  co_return true;
}

// The notifications popup lists invitations while they are open: for two hours. Those of older clients don't
// tell the arena.
bool IsOver(const RealtimeNotification& invitation) {
  static constexpr int openSeconds = 120 * 60;
  const QDateTime created = DateFromText(invitation.CreateTime);
  if (!created.isValid()) throw JsonError("an invitation without a time");
  return created.secsTo(Configuration()->GetCurrentServerTimeUtc()) > openSeconds ||
         !ContentOf(invitation).ContainsKey("arena_id");
}

QCoro::Task<bool> OnPartyInvite(NakamaManager& nakama, ShownNotification& shown) {
  if (shown.isReplayed && IsOver(shown.notification)) co_return true;
  const PartyInviteData invitation = ReadPartyInvite(shown.notification);
  if (nakama.IsForged(invitation)) {
    GlobalLogger::LogWarning("Dropped an invitation in a friend's name");
    co_return true;
  }
  if (shown.isReplayed) co_return false;
  nakama.receivedPartyInviteDictionary[invitation.notificationId] = invitation;
  Show(shown);
  co_return false;
}

// The clan

QCoro::Task<bool> OnGroupJoinRequestAccepted(NakamaManager& nakama, ShownNotification& shown) {
  const bool isMember = co_await nakama.HasGroup();
  if (isMember) Show(shown);
  co_return true;
}

// The leader tells of the end a moment before the clan goes, and that may take a while or fail. What is
// written meanwhile would be lost with it.
QCoro::Task<bool> IsClanGone(NakamaManager& nakama) {
  nakama.endingClan = nakama.GroupId();
  const auto end = qScopeGuard([&nakama] { nakama.endingClan.clear(); });
  for (const double pause : {0, 1, 2}) {
    co_await Pause(pause);
    try {
      const bool hasClan = co_await nakama.HasGroup();
      if (!hasClan) co_return true;
    } catch (const std::exception& error) {
      GlobalLogger::LogException("a clan that ends", error);
    }
  }
  co_await Pause(4);
  const bool hasClan = co_await nakama.HasGroup();
  co_return !hasClan;
}

QCoro::Task<bool> OnGroupDeletedByLeader(NakamaManager& nakama, ShownNotification& shown) {
  const bool isGone = co_await IsClanGone(nakama);
  const bool isKnown = nakama.settledNotifications.contains(shown.notification.Id);  // it came twice
  if (!isGone || isKnown) co_return true;
  if (!shown.isReplayed) nakama.ResetDonationRecordsCompletely();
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

struct Rule {
  Teller teller;
  QCoro::Task<bool> (*react)(NakamaManager&, ShownNotification&);
  bool onlyLive = false;  // after a while away the lists of friends tell the same
};
// The others bring nothing.
const OrderedMap<Code, Rule> rules{
    {Code::DailyLoginRewards, {Teller::Operators, OnDailyLoginRewards}},
    {Code::AdRewardCooldown, {Teller::Operators, OnAdRewardCooldown}},
    {Code::CashoutResult, {Teller::Operators, OnCashoutResult}},
    {Code::GroupLevelUp, {Teller::Operators, OnGroupLevelUp}},
    {Code::GroupMonthlyLeaderboardReward, {Teller::Operators, OnGroupMonthlyLeaderboardReward}},
    {Code::FeatureScope, {Teller::Operators, OnFeatureScope}},
    {Code::DeveloperWarning, {Teller::Operators, OnlyShow}},
    {Code::DeveloperAnnouncment, {Teller::Operators, OnDeveloperAnnouncement}},
    {Code::GroupDeletedByLeader, {Teller::ClanLeader, OnGroupDeletedByLeader}},
    {Code::GroupJoinRequestAccepted, {Teller::ClanElder, OnGroupJoinRequestAccepted}},
    {Code::MessageReceivedFromUserX, {Teller::Friend, OnMessageReceived}},
    {Code::FriendRequestAccepted, {Teller::Friend, OnFriendRequestAccepted, true}},
    {Code::FriendRemoved, {Teller::Friend, OnFriendRemoved, true}},
    {Code::FriendRequest, {Teller::Anybody, OnFriendRequest, true}},
    {Code::PartyInvite, {Teller::Anybody, OnPartyInvite}},
};

}  // namespace

QCoro::Task<bool> ReactTo(NakamaManager& nakama, RealtimeNotification notification, bool isReplayed) {
  if (isReplayed && nakama.settledNotifications.contains(notification.Id)) co_return true;
  ShownNotification shown{notification, isReplayed};
  const Rule* rule = rules.Find(shown.Code());
  bool isSettled = true;
  if (rule && !(isReplayed && rule->onlyLive)) {
    const bool mayTell = co_await MayTell(nakama, rule->teller, notification.SenderId);
    if (mayTell)
      isSettled = co_await rule->react(nakama, shown);
    else
      GlobalLogger::LogWarning(
          QStringLiteral("Dropped notice %1: not its sender's to tell").arg(notification.Code));
  }
  if (isSettled) nakama.settledNotifications += notification.Id;
  co_return isSettled;
}
