#include "screens/clan/settings/Popup_InspectGroup.h"

#include "frame/ClientCoordinator.h"
#include "frame/KeepAsking.h"
#include "frame/look/ClanLook.h"
#include "model/AccountManager.h"
#include "model/GameConfigurationManager.h"
#include "model/ProgressionManager.h"
#include "platform/ISharing.h"
#include "realtime/UserRecords.h"
#include "realtime/social/ClanEntry.h"
#include "realtime/social/ClanMembers.h"
#include "screens/clan/settings/Popup_ClanProgression.h"
#include "screens/clan/settings/Popup_EditGroup.h"
#include "screens/clan/settings/Popup_LeaveGroup.h"
#include "screens/clan/settings/Popup_SearchGroup.h"
#include "screens/home/HomeTabs.h"
#include "screens/players/Popup_ProfileInspector.h"
#include "screens/players/Popup_Report.h"
#include "services/audio/AudioManager.h"
#include "services/texts/Amounts.h"
#include "services/texts/UtilityService.h"

void Popup_InspectGroup::Setup(const RealtimeGroup& clan, bool publicProfile, int counter) {
  InitCanvas();
  PlayPopupAnimation();
  group = clan;
  groupPopupCounter = counter + 1;
  selfStatus = GroupMemberStatus::None;
  const auto own = ServiceLocator::Find<OwnClan>();
  reportSection = !publicProfile && own->GroupId() != group.Id;
  donationCount = "?";
  ShowClan();
  own->ClanRead.Remove(this);
  own->ClanRead.Add(this, [this] { FollowOwnClan(); });
  const Load load = loads.Begin();
  KeepAsking("a clan's members", load, [this, load] { return ShowMembers(load); });
}

void Popup_InspectGroup::ShowClan() {
  const ClanLook look(group);
  groupAvatar = look.emblem;
  groupLevel = look.level;
  locationText = look.place;
  groupNameText = UtilityService::GetCensorizedString(group.Name);
  memberCountText = OutOf(group.EdgeCount, group.MaxCount, " / ");
  groupDescriptionText = UtilityService::GetCensorizedText(group.Description);
  donationInfo = Texts()->GetGroupLocalizedString("donation_info");
}

// It may have got another name or another level meanwhile. Those who are listed stay so.
void Popup_InspectGroup::FollowOwnClan() {
  const auto own = ServiceLocator::Find<OwnClan>();
  if (own->GroupId() != group.Id) return;
  group = *own->group;
  ShowClan();
}

// Until they come, the clan is shown without them.
QCoro::Task<bool> Popup_InspectGroup::ShowMembers(Load load) {
  auto donations = ServiceLocator::Find<ClanDonations>()->GetGroupMonthlyDonationRecords(group.Id);
  const QList<GroupUser> listed =
      co_await ServiceLocator::Find<ClanMembers>()->GetGroupMembersList(group.Id, GroupMemberStatus::None);
  if (!load) co_return false;
  List(listed);
  SwitchUiBaseOnGroupMemberStatus(selfStatus);
  const std::optional<QString> donated = co_await std::move(donations);
  if (load && donated) donationCount = LudoExtension::ToFixFarsi(*donated);
  co_return true;
}

// By what they have earned; equals stay as the server has them. Who only asks to join isn't listed.
void Popup_InspectGroup::List(const QList<GroupUser>& listed) {
  const QString ownName = Account()->userModel->RealtimeName();
  OrderedMap<QString, std::pair<qint64, GroupUser>> ranking;
  for (const GroupUser& member : listed) {
    if (member.User.Username == ownName) selfStatus = GroupMemberStatus(member.State);
    if (member.State != int(GroupMemberStatus::JoinRequest) && !ranking.Contains(member.User.Id))
      ranking[member.User.Id] = {UserRecords::ExtractUserStatisticsDataFromUser(member.User).totalEarnedCoins,
                                 member};
  }
  auto ranked = ranking.Values();
  std::ranges::stable_sort(ranked, std::greater(), [](const auto& entry) { return entry.first; });
  members.Clear();
  for (const auto& [coins, member] : ranked) {
    auto* row = new GroupMemberItemPresenter;
    row->Setup(member, members.size() + 1, coins);
    row->onItemClick = [this](const QString& id) { OpenProfileInspect(id); };
    members.Append(row);
  }
}

void Popup_InspectGroup::SwitchUiBaseOnGroupMemberStatus(GroupMemberStatus status) {
  using enum GroupMemberStatus;
  const auto own = ServiceLocator::Find<OwnClan>();
  const bool isOwn = own->group && own->GroupId() == group.Id;
  const bool isMember = isOwn && status <= Member;
  const bool mayJoin =
      !own->group && ServiceLocator::Find<ProgressionManager>()->IsUnlocked(UnlockableSectionName::Group);
  const bool hasAsked = status == JoinRequest;
  settingGroupButton = isOwn && status == SuperAdmin;
  searchGroupButton = isMember;
  leaveGroupButton = isMember;
  shareGroupInvitaionButton = isMember;
  groupXpBtn = isOwn;
  pendingMark = hasAsked && (isOwn || mayJoin);
  joinGroupButton = mayJoin && !hasAsked && group.Open;
  requestJoinGroupButton = mayJoin && !hasAsked && !group.Open;
}

void Popup_InspectGroup::RefetchRefreshGroup() {
  const std::optional<RealtimeGroup> own = ServiceLocator::Find<OwnClan>()->group;
  if (own) Setup(*own, false, 0);
  ShowClanTab();
}

void Popup_InspectGroup::Close() {
  if (!IsOpen()) return;
  --groupPopupCounter;
  GlobalLogger::Log(QStringLiteral("counter : %1").arg(groupPopupCounter), Qt::green);
  ClickPopup::Close();
}

// The way in

void Popup_InspectGroup::OnJoinGroupButton() {
  if (isJoining) return;
  AudioManager::Instance().Play("BUTTON");
  if (group.EdgeCount >= group.MaxCount)
    return Coordinator().ShowNotice(Texts()->GetGeneralLocalizedString("clan_full_error"));
  Launch("joining a clan", Join());
}

QCoro::Task<> Popup_InspectGroup::Join() {
  const QPointer self(this);
  const Load load = joins.Begin();
  const bool isOpen = group.Open;
  const auto entry = ServiceLocator::Find<ClanEntry>();
  bool isDone = false;
  try {
    co_await entry->JoinGroup(group);
    isDone = true;
  } catch (const std::exception& error) {
    GlobalLogger::LogException("joining a clan", error);
  }
  const bool isAwaited = self && self->IsOpen();
  if (isDone && isOpen) ShowClanTab(isAwaited);
  if (!isAwaited) co_return;
  if (isDone && isOpen) co_return Close();
  if (isDone) TakeAway();  // the notice takes its place
  Coordinator().ShowNotice(
      Texts()->GetGeneralLocalizedString(isDone ? "clan_request_sent" : "join_clan_unsuccessful"));
}

// What else can be done

void Popup_InspectGroup::OnLeaveGroupButton() {
  AudioManager::Instance().Play("BUTTON");
  Coordinator().OpenPopup<Popup_LeaveGroup>(false)->Setup(group, selfStatus);
  GlobalLogger::DevLog(
      QStringLiteral("[Group Inspect] Leave clicked with resolved status=%1").arg(EnumName(selfStatus)),
      Qt::cyan);
}

void Popup_InspectGroup::OnSearchGroupButton() {
  AudioManager::Instance().Play("BUTTON");
  Coordinator().OpenPopup<Popup_SearchGroup>(true)->Setup();
}

void Popup_InspectGroup::OnGroupSettingButton() {
  AudioManager::Instance().Play("BUTTON");
  Coordinator().OpenPopup<Popup_EditGroup>(true)->Setup([self = QPointer(this)] {
    if (self) self->RefetchRefreshGroup();
  });
}

void Popup_InspectGroup::OnGroupXpButton() {
  Coordinator().OpenPopup<Popup_ClanProgression>(true)->Setup(-1);
}

void Popup_InspectGroup::OnShareGroupInvitaionButton() {
  AudioManager::Instance().Play("BUTTON");
  const auto own = ServiceLocator::Find<OwnClan>();
  if (!own->group) return;
  const auto configuration = Configuration();
  const QString link = configuration->RedirectionLinks.referal.GetLink(configuration->market);
  ServiceLocator::Find<ISharing>()->Share(Texts()
                                              ->GetLocalizedString("Screens", "clan_invitation")
                                              .replace("{1}", link)
                                              .replace("{0}", own->group->Name));
}

void Popup_InspectGroup::ReportButton() {
  AudioManager::Instance().Play("BUTTON");
  Coordinator().OpenPopup<Popup_Report>(true)->Setup(group.Id);
}

// Cards that were opened from one another end somewhere.
void Popup_InspectGroup::OpenProfileInspect(const QString& velmoraNumericId) {
  if (groupPopupCounter > 1) return;
  AudioManager::Instance().Play("BUTTON");
  Coordinator().OpenPopup<Popup_ProfileInspector>(true)->Setup(velmoraNumericId, false, 0);
}
