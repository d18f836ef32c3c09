#include "screens/players/Popup_ProfileInspector.h"

#include "backend/requests/Profile.h"
#include "frame/ClientCoordinator.h"
#include "model/AccountManager.h"
#include "model/RealtimeName.h"
#include "realtime/UserRecords.h"
#include "realtime/social/ClanMembers.h"
#include "screens/clan/settings/Popup_InspectGroup.h"
#include "screens/home/HomeTabs.h"
#include "screens/players/Popup_KickGroupMember.h"
#include "screens/players/Popup_Report.h"
#include "services/analytics/BIManager.h"
#include "services/audio/AudioManager.h"
#include "services/texts/UtilityService.h"

// Ids come from other players' games, too: only a number is asked for.
static bool IsNumber(const QString& id) {
  return !id.isEmpty() && std::ranges::all_of(id, [](QChar c) { return c >= u'0' && c <= u'9'; });
}

void Popup_ProfileInspector::Setup(const QString& id, bool isPublic, int counter) {
  velmoraNumericId = id;
  publicProfile = isPublic;
  groupPopupCounter = counter;
  if (!IsNumber(id)) return Close();
  Appear();
  const bool isSelf = id == Account()->userModel->velmoraNumericId;
  reportSection = !isSelf && !publicProfile;
  Launch("a player's card", ShowOrClose(isSelf ? GetSelfProfile() : GetPlayerProfile()));
}

// Nobody waits for a card that doesn't come.
QCoro::Task<> Popup_ProfileInspector::ShowOrClose(QCoro::Task<> card) {
  const QPointer self(this);
  co_await Launch("a player's card", std::move(card));
  if (self && !ready) Close();
}

QCoro::Task<> Popup_ProfileInspector::GetPlayerProfile() {
  const QPointer self(this);
  const QString id = velmoraNumericId;
  const auto records = ServiceLocator::Find<UserRecords>();
  const std::optional<RealtimeUser> user = co_await records->GetUserAccountByUsername(RealtimeNameOf(id));
  if (!self || !user) co_return;
  const auto answer = co_await Ask(std::make_shared<GetOtherProfileRequest>(id));
  if (!self) co_return;
  const auto profile = std::dynamic_pointer_cast<OtherPlayerProfileResponse>(answer.record);
  if (!profile) {
    GlobalLogger::Log(QStringLiteral("A player's profile didn't come: %1").arg(answer.status));
    co_return;
  }
  PlayerProfileInspectData data;
  data.userSmallData = {"",
                        profile->id,
                        profile->username,
                        profile->profileName,
                        profile->level,
                        profile->avatar,
                        profile->dice,
                        profile->piece,
                        profile->board,
                        profile->frame,
                        profile->banner};
  data.userStatisticsData = profile->userStatistics;
  data.xp = profile->xp;
  data.allDonations = UserRecords::ExtractDonationStatisticsFromUser(*user).allDonations;
  data.createTime = user->CreateTime;
  publicProfile ? profileUI.SetupProfileInspectLeaderboard(data) : profileUI.SetupProfileInspect(data);
  informationUI.SetupProfileInspect(data);
  co_await SetupGroup(user->Id);
}

QCoro::Task<> Popup_ProfileInspector::GetSelfProfile() {
  const PlayerProfileInspectData own = PlayerProfileInspectData::Own();
  profileUI.SetupProfileInspect(own);
  informationUI.SetupProfileInspect(own);
  return SetupGroup(ServiceLocator::Find<UserRecords>()->GetSelfUserId());
}

QCoro::Task<> Popup_ProfileInspector::SetupGroup(QString user) {
  const QPointer self(this);
  const auto clans = ServiceLocator::Find<ClanDirectory>();
  const QList<UserGroup> memberships = co_await clans->GetAllMemberGroupsForUserAsync(user, 100);
  if (!self) co_return;
  userID = user;
  std::optional<UserGroup> membership;
  if (!memberships.isEmpty()) membership = memberships.first();
  clan.Show(membership);
  OfferRoleActions(membership);
  ready = true;
}

// In a clan that both are in, its leader acts on everybody else, and assistants on plain members.
void Popup_ProfileInspector::OfferRoleActions(const std::optional<UserGroup>& membership) {
  using enum GroupMemberStatus;
  const auto own = ServiceLocator::Find<OwnClan>();
  if (publicProfile || !membership || !own->group || own->GroupId() != membership->Group.Id) return;
  const auto state = GroupMemberStatus(membership->State);
  const bool leads = own->selfGroupState == SuperAdmin;
  promoteActionButton = leads && state == Member;
  demoteActionButton = leads && state == Admin;
  kickActionButton =
      (leads && (state == Member || state == Admin)) || (own->selfGroupState == Admin && state == Member);
}

void Popup_ProfileInspector::ReportButton() {
  AudioManager::Instance().Play("BUTTON");
  Coordinator().OpenPopup<Popup_Report>(true)->Setup(velmoraNumericId);
}

// What the clan's leaders do

void Popup_ProfileInspector::OnPromoteAction() {
  if (isActing) return;
  AudioManager::Instance().Play("BUTTON");
  GlobalLogger::Log("OnPromoteAction");
  Launch("promoting", Follow(ServiceLocator::Find<ClanMembers>()->PromotePlayer(userID), [] {
           const int limit = ServiceLocator::Find<OwnClan>()->GroupStorageStatistics.MaxElders;
           Coordinator().ShowNotice(
               Texts()->GetGroupLocalizedString("max_elder_error").replace("{0}", QString::number(limit)));
         }));
}

void Popup_ProfileInspector::OnDemoteAction() {
  if (isActing) return;
  AudioManager::Instance().Play("BUTTON");
  GlobalLogger::Log("OnDemoteAction");
  Launch("demoting", Follow(ServiceLocator::Find<ClanMembers>()->DemotePlayer(userID), [this] { Close(); }));
}

void Popup_ProfileInspector::AskToKick() {
  AudioManager::Instance().Play("BUTTON");
  const auto kick = [self = QPointer(this)] {
    if (self) self->OnKickAction();
  };
  Coordinator().OpenPopup<Popup_KickGroupMember>(true)->Setup(kick, profileUI.nameText);
}

static QCoro::Task<bool> Kick(QString userId) {
  const auto members = ServiceLocator::Find<ClanMembers>();
  const auto analytics = Analytics();
  const bool isGone = co_await members->KickMember(userId);
  analytics->GameAnalyticsDesign("Group", "KickFromGroup", "", "",
                                 QString::number(Account()->userModel->level));
  co_return isGone;
}

void Popup_ProfileInspector::OnKickAction() {
  if (isActing) return;
  AudioManager::Instance().Play("BUTTON");
  GlobalLogger::Log("OnKickAction", Qt::green);
  Launch("removing a member", Follow(Kick(userID), [this] { Close(); }));
}

// The own clan as it is by now, in the place of all that is open.
static void ShowOwnClan() {
  Coordinator().CloseAllPopup();
  const std::optional<RealtimeGroup> clan = ServiceLocator::Find<OwnClan>()->group;
  if (!clan) return;
  Coordinator().OpenPopup<Popup_InspectGroup>(true)->Setup(*clan, false, 0);
  ShowClanTab();
}

// The action goes on without this card. What follows on the screen doesn't.
QCoro::Task<> Popup_ProfileInspector::Follow(QCoro::Task<bool> action, std::function<void()> refused) {
  const QPointer self(this);
  const Load load = actions.Begin();
  const bool isDone = co_await std::move(action);
  if (!self || !IsOpen()) co_return;
  isDone ? ShowOwnClan() : refused();
}
