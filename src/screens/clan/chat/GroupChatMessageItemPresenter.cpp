#include "screens/clan/chat/GroupChatMessageItemPresenter.h"

#include "frame/ClientCoordinator.h"
#include "frame/look/ClanLook.h"
#include "model/AccountManager.h"
#include "model/EventBroker.h"
#include "realtime/social/ClanMembers.h"
#include "realtime/social/ClanSettings.h"
#include "screens/clan/settings/Popup_ClanProgression.h"
#include "screens/party/PartyEntry.h"
#include "services/analytics/BIManager.h"
#include "services/audio/AudioManager.h"
#include "services/texts/Amounts.h"
#include "services/texts/UtilityService.h"

static QString General(const char* key) {
  return Texts()->GetGeneralLocalizedString(key);
}

void GroupChatMessageItemPresenter::SetItemData(const GroupChatMessageItemData& itemData,
                                                const GroupChatPersonInfo& person) {
  groupChatMessageItemData = itemData;
  personInfo = person;
  velmoraNumericId = person.velmoraNumericId;
  mine = person.chatPersonTypeEnum == ChatPersonTypeEnum::Right;
  nameText = UtilityService::GetCensorizedString(person.name);
  switch (itemData.groupChatMessageType) {
    using enum GroupChatMessageTypeEnum;
    case String:
      roleText = LudoExtension::ToStringFarsi(person.memberStatus);
      messageText = UtilityService::GetCensorizedText(itemData.messageString);
      break;
    case StickerChatDataType: {
      const StickerLook sticker(itemData.stickerChatData);
      stickerSprite = sticker.stickerSprite;
      IsAnimated = sticker.IsAnimated;
      break;
    }
    case GroupPartyInvite:
      ShowPartyInvite(itemData.groupPartyInviteData);
      break;
    case GroupJoinRequest:
      ShowPlayer(itemData.groupJoinRequestData.userSmallData);
      adminsView = ServiceLocator::Find<OwnClan>()->selfGroupState <= GroupMemberStatus::Admin;
      break;
    case GroupJoinedAlert:
      ShowAlert("joined_clan", true);
      break;
    case GroupAddedToGroupAlert:
      ShowAlert("added_to_clan", true);
      break;
    case GroupLeftAlert:
      ShowAlert("left_clan", false);
      break;
    case GroupKickAlert:
      ShowAlert("kick_of_clan", false);
      break;
    case GroupPromoteAlert:
      ShowAlert("became_deputy", true);
      break;
    case GroupDemoteAlert:
      ShowAlert("dismissed_as_deputy", false);
      break;
    case GroupLevelUp:
      ShowLevelUp(itemData.groupLevelUpData.level);
      break;
    case GroupDonationRequest:
      if (!donation) donation = new DonationRequestItem(this);
      donation->Show(itemData);
      break;
    case UnsupportedMessage:
      messageText = General("unsupported_group_chat_message");
      break;
  }
  kind = int(itemData.groupChatMessageType);
}

void GroupChatMessageItemPresenter::ShowAlert(const char* text, bool isGood) {
  isGreen = isGood;
  messageText = nameText + ' ' + General(text);
}

// Level path

void GroupChatMessageItemPresenter::ShowLevelUp(const QString& level) {
  const auto clan = ServiceLocator::Find<OwnClan>();
  if (clan->group) groupAvatar = ClanLook(*clan->group).emblem;
  levelText = AmountText(level.toInt());
  messageText = Texts()->GetGroupLocalizedString("group_levelup_chat").replace("{0}", levelText);
  tipText = Texts()->GetGroupLocalizedString("group_levelup_chat_tip");
}

void GroupChatMessageItemPresenter::GroupProgressionButton() {
  AudioManager::Instance().Play("BUTTON");
  Coordinator().OpenPopup<Popup_ClanProgression>(true)->Setup(
      groupChatMessageItemData.groupLevelUpData.level.toInt());
}

// Into a clan mate's party

static QString WhatIsPlayed(int arenaId) {
  const int number = PlayersNamed(arenaId);
  if (!number) return General("requested_clan_game");
  const auto [colour, players] =
      number == 2 ? std::pair("#EE8187", "two_playe") : std::pair("yellow", "four_players");
  return QStringLiteral("%1 <color=%2>%3</color> %4")
      .arg(General("game_request"), colour, General(players), General("gave"));
}

void GroupChatMessageItemPresenter::ShowPartyInvite(const GroupPartyInviteData& invitation) {
  UserSmallData host;
  host.velmoraNumericId = velmoraNumericId;
  host.profileName = invitation.name;
  host.level = invitation.level;
  host.currentAvatar = invitation.avatarProfileTypeIndex;
  host.currentFrame = std::max(1, invitation.frameProfileTypeIndex);
  ShowPlayer(host);
  messageText = WhatIsPlayed(invitation.arenaId);
  partyState = int(invitation.partyState);
  barred.reset();
}

// The button rests until the answer is there, and on where another try wouldn't help.
QCoro::Task<> GroupChatMessageItemPresenter::JoinParty(PartyInviteData invitation) {
  const QPointer self(this);
  const Load rest = answers.Begin();
  const PartyEntry::Outcome outcome = co_await PartyEntry::Accept(invitation, PartyEntry::Caller::ClanChat);
  if (self && outcome == PartyEntry::Outcome::Barred) barred = rest;
}

void GroupChatMessageItemPresenter::OnAcceptPartyInvite() {
  if (answering) return;
  AudioManager::Instance().Play("BUTTON");
  const GroupPartyInviteData& invitation = groupChatMessageItemData.groupPartyInviteData;
  PartyInviteData answer;
  answer.partyId = invitation.partyID;
  answer.arenaId = invitation.arenaId;
  Launch("joining a clan mate's party", JoinParty(answer));
}

// Somebody wants to join the clan. The first answer counts.

static void Report(const char* answer) {
  Analytics()->GameAnalyticsDesign("Group", "Join", answer, "", QString::number(Account()->userModel->level));
}

// For everybody; here the row goes at once.
static QCoro::Task<> TakeAway(QString messageId) {
  const QString channel = ServiceLocator::Find<OwnClan>()->groupChatChannelId;
  co_await ServiceLocator::Find<ClanSettings>()->DeleteGroupChatMessage(channel, messageId);
  Events()->CallDeleteGroupMessage(messageId);
}

// What became of a player who couldn't be let in: another clan or another elder was faster, or he has gone.
static QCoro::Task<QString> WhyNot(GroupJoinRequestData request) {
  const QString own = ServiceLocator::Find<OwnClan>()->GroupId();
  const auto directory = ServiceLocator::Find<ClanDirectory>();
  const QList<UserGroup> clans =
      co_await directory->GetAllMemberGroupsForUserAsync(request.nakamaUserId, 100);
  const bool isInOwn =
      std::ranges::any_of(clans, [&](const UserGroup& clan) { return clan.Group.Id == own; });
  if (!clans.isEmpty() && !isInOwn) co_return General("anoher_clan_member_error");
  co_return UtilityService::GetCensorizedString(request.userSmallData.profileName) + ' ' +
      General(isInOwn ? "joined_clan" : "left_clan");
}

void GroupChatMessageItemPresenter::AcceptJoinRequest() {
  AudioManager::Instance().Play("BUTTON");
  const auto clan = ServiceLocator::Find<OwnClan>();
  if (clan->group && clan->group->EdgeCount >= clan->group->MaxCount)
    return Coordinator().ShowNotice(General("clan_full_error"));
  if (!answering) Launch("letting a player in", Accept());
}

void GroupChatMessageItemPresenter::RejectJoinRequest() {
  AudioManager::Instance().Play("BUTTON");
  if (!answering) Launch("refusing a player", Reject());
}

QCoro::Task<> GroupChatMessageItemPresenter::Accept() {
  const Load rest = answers.Begin();
  const GroupChatMessageItemData request = groupChatMessageItemData;
  const bool isMember = co_await ServiceLocator::Find<ClanMembers>()->AcceptJoinRequestToGroup(
      request.groupJoinRequestData.nakamaUserId, request.writerId);
  co_await TakeAway(request.messageID);
  Report(isMember ? "JoinRequestAccepted" : "JoinRequestFail_PlayerJoinedAnother");
  if (isMember) co_return;
  const QString reason = co_await WhyNot(request.groupJoinRequestData);
  Coordinator().ShowNotice(reason);
}

QCoro::Task<> GroupChatMessageItemPresenter::Reject() {
  const Load rest = answers.Begin();
  const GroupChatMessageItemData request = groupChatMessageItemData;
  co_await ServiceLocator::Find<ClanMembers>()->RejectJoinRequestToGroup(
      request.groupJoinRequestData.nakamaUserId);
  co_await TakeAway(request.messageID);
  Report("JoinRequestRejected");
}
