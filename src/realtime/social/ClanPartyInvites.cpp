#include "realtime/social/ClanPartyInvites.h"

#include "model/AccountManager.h"
#include "services/analytics/BIManager.h"

static GroupPartyInviteData Card(const char* operation, const MatchmakerData& match, PartyState state,
                                 const QString& partyId) {
  const auto user = Account()->userModel;
  GroupPartyInviteData card{.avatarProfileTypeIndex = user->currentAvatar,
                            .frameProfileTypeIndex = user->currentFrame,
                            .name = user->profileName,
                            .level = user->level,
                            .arena = match.arena_Type,
                            .betAmount = match.betAmount,
                            .arenaId = match.arenaID,
                            .partyState = state,
                            .partyID = partyId};
  GlobalLogger::Log([&] { return operation + ToJsonText(card); });
  return card;
}

QCoro::Task<> ClanPartyInvites::SendPartyInviteToGroup(MatchmakerData matchmakerData, PartyState state,
                                                       QString partyId) {
  if (currentPartyInviteMessageData || !CanChat()) co_return;
  const auto self = connection.shared_from_this();
  GlobalLogger::Log("SendPartyInviteToGroup: " + clan.groupChatChannelId);
  const GroupPartyInviteData card = Card("SendPartyInviteToGroup: ", matchmakerData, state, partyId);
  Analytics()->GameAnalyticsDesign("Party", "InviteSent", "Group", QString::number(card.level));
  const int ownLobby = lobby;
  const ChannelMessage posted = co_await channels.SendChatMessage(clan.groupChatChannelId, card);
  if (lobby == ownLobby) currentPartyInviteMessageData = posted;
}

QCoro::Task<> ClanPartyInvites::UpdatePartyInviteToGroup(MatchmakerData matchmakerData, PartyState state,
                                                         QString partyId) {
  if (!currentPartyInviteMessageData || !CanChat()) co_return;
  const auto self = connection.shared_from_this();
  GlobalLogger::Log("UpdatePartyInviteToGroup: " + clan.groupChatChannelId);
  const GroupPartyInviteData card = Card("UpdatePartyInviteToGroup: ", matchmakerData, state, partyId);
  const int ownLobby = lobby;
  const ChannelMessage edited = co_await channels.UpdateChatmessage(
      clan.groupChatChannelId, currentPartyInviteMessageData->MessageId, card);
  if (lobby == ownLobby) currentPartyInviteMessageData = edited;
}

void ClanPartyInvites::ResetPartyInviteToGroupMessage() {
  currentPartyInviteMessageData.reset();
  ++lobby;
}
