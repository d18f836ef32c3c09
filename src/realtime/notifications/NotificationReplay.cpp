#include "realtime/notifications/NotificationReplay.h"

#include "frame/ClientCoordinator.h"
#include "model/GameConfigurationManager.h"
#include "platform/DateText.h"
#include "realtime/NakamaManager.h"
#include "realtime/notifications/CashoutResult.h"
#include "realtime/notifications/NotificationContent.h"
#include "realtime/notifications/NotificationReactions.h"

using namespace NotificationReactions;
using Code = NotificationCode;

static constexpr int invitationMinutes = 120;

static QCoro::Task<> OnGroupJoinRequestAccepted(NakamaManager& nakama, Notification) {
  const bool isMember = co_await nakama.HasGroup();
  if (!isMember) co_return;
  ShowText("clan_req_accepted");
  if (Coordinator().Flows().IsHomeUp()) Coordinator().Flows().OpenClanPage();
}

static QCoro::Task<> OnGroupDeletedByLeader(NakamaManager& nakama, Notification) {
  co_await nakama.HasGroup();
  ShowText("clan_deleted_leader");
  OpenClanPageSoon();
}

static void OnDailyLoginRewards(NakamaManager&, const Notification& notification) {
  TakeOverRewards(notification, true);
}

static void OnCashoutResult(NakamaManager&, const Notification& notification) {
  const auto result = FromJsonText<CashoutResult>(notification.Content);
  Coordinator().CloseAllPopup();
  Coordinator().Flows().OpenDonationResult(result);
}

static void OnDeveloperAnnouncement(NakamaManager&, const Notification& notification) {
  FileAnnouncement(notification);
}

static void OnGroupMonthlyLeaderboardReward(NakamaManager& nakama, const Notification& notification) {
  nakama.receivedAlertsDictionary[notification.Id] = ReadAlert(notification);
}

// By code, those that wait for the server apart. The others have no effect any more.
static const OrderedMap<Code, void (*)(NakamaManager&, const Notification&)> steps{
    {Code::DailyLoginRewards, OnDailyLoginRewards},
    {Code::CashoutResult, OnCashoutResult},
    {Code::FeatureScope, SwitchDonations},
    {Code::AdRewardCooldown, TakeOverAdCooldown},
    {Code::GroupLevelUp, ReportClanLevel},
    {Code::DeveloperWarning, ShowWarning},
    {Code::DeveloperAnnouncment, OnDeveloperAnnouncement},
    {Code::GroupMonthlyLeaderboardReward, OnGroupMonthlyLeaderboardReward},
};
static const OrderedMap<Code, QCoro::Task<> (*)(NakamaManager&, Notification)> flows{
    {Code::GroupJoinRequestAccepted, OnGroupJoinRequestAccepted},
    {Code::GroupDeletedByLeader, OnGroupDeletedByLeader},
};

// An invitation lasts two hours. Those of older clients don't tell the arena.
static bool IsOpenInvitation(const Notification& notification, const QDateTime& now) {
  const QDateTime created = DateFromText(notification.CreateTime);
  if (!created.isValid()) throw JsonError("an invitation without a time");
  return created.secsTo(now) <= invitationMinutes * 60LL && ContentOf(notification).ContainsKey("arena_id");
}

static bool StaysStored(const Notification& notification, const QDateTime& now) {
  const auto code = Code(notification.Code);
  return code == Code::DeveloperAnnouncment || code == Code::GroupMonthlyLeaderboardReward ||
         (code == Code::PartyInvite && IsOpenInvitation(notification, now));
}

QCoro::Task<> NotificationReplay::RevalidateNotifications() {
  const auto self = nakama.shared_from_this();
  const QDateTime now = Configuration()->GetCurrentServerTimeUtc();
  const QList<Notification> stored = co_await nakama.GetListOfNotifications(100, 1000);
  QStringList done;
  for (const Notification& notification : stored) {
    try {
      const auto code = Code(notification.Code);
      if (const auto* step = steps.Find(code)) (**step)(nakama, notification);
      if (const auto* flow = flows.Find(code)) co_await (**flow)(nakama, notification);
      if (!StaysStored(notification, now)) done += notification.Id;
    } catch (const std::exception& error) {
      GlobalLogger::LogException("a stored notification", error);
    }
  }
  co_await nakama.DeleteNotificationIds(done);
}
