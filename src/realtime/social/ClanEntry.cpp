#include "realtime/social/ClanEntry.h"

#include "model/AccountManager.h"
#include "services/analytics/BIManager.h"
#include "services/texts/UtilityService.h"

static std::shared_ptr<User> Player() {
  return Account()->userModel;
}

static void ReportJoin(const char* how) {
  const auto bi = Analytics();
  bi->GameAnalyticsDesign("Group", "Join", how, QString::number(Player()->level));
  bi->FirebaseCostumeEvent("JoinGroup");
}

QCoro::Task<> ClanEntry::JoinGroup(RealtimeGroup receivedGroup) {
  const auto self = connection.shared_from_this();
  const bool isMember = co_await clan.HasGroup();
  if (isMember) co_return;
  if (receivedGroup.Open)
    co_await Enter(receivedGroup);
  else
    co_await AskToJoin(receivedGroup.Id);
}

QCoro::Task<> ClanEntry::Enter(RealtimeGroup openGroup) {
  co_await connection.Client()->GroupActionAsync(connection.Session(), openGroup.Id, "join", {});
  clan.Adopt(openGroup);
  co_await clan.JoinGroupChat(openGroup);
  clan.selfGroupState = GroupMemberStatus::Member;
  ReportJoin("OpenGroupJoin");
}

QCoro::Task<> ClanEntry::AskToJoin(QString groupId) {
  ReportJoin("JoinRequestSent");
  const GroupJoinRequestData request{Player()->GetUserSmallData(), connection.GetNakamaUserId()};
  co_await chats.SendGroupJoinRequest(UtilityService::GetGroupChannelId(groupId), request);
}

QCoro::Task<> ClanEntry::LeaveGroup(QString groupId) {
  const auto self = connection.shared_from_this();
  co_await connection.Client()->GroupActionAsync(connection.Session(), groupId, "leave", {});
  donations.ResetDonationRecords();
  clan.ResetGroup();
}
