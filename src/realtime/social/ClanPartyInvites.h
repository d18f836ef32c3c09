#pragma once

#include "realtime/party/PartyMessages.h"
#include "realtime/social/ChatChannels.h"
#include "realtime/social/OwnClan.h"

// A leader's invitation of the whole clan into the party: one message in the clan's chat for each lobby,
// edited as the party changes. Without a clan nothing happens.
class ClanPartyInvites {
 public:
  ClanPartyInvites(NakamaConnection& connection, const OwnClan& clan, ChatChannels& channels)
      : connection(connection), clan(clan), channels(channels) {}

  std::optional<ChannelMessage> currentPartyInviteMessageData;  // as the server acknowledged it

  // Both fail when the server refuses.
  QCoro::Task<> SendPartyInviteToGroup(MatchmakerData matchmakerData, PartyState state, QString partyId);
  QCoro::Task<> UpdatePartyInviteToGroup(MatchmakerData matchmakerData, PartyState state, QString partyId);
  void ResetPartyInviteToGroupMessage();  // another lobby begins

 private:
  bool CanChat() const { return clan.group && !clan.groupChatChannelId.isNull(); }

  NakamaConnection& connection;
  const OwnClan& clan;
  ChatChannels& channels;
  int lobby = 0;  // an answer that comes after its lobby counts for no other
};
