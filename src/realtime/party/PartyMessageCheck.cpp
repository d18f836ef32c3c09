#include "realtime/party/PartyMessageCheck.h"

#include "services/texts/UtilityService.h"

// The numeric id of the player that a message names.
static QString NamedPlayer(PartyOpCodes opCode, const QString& payload) {
  switch (opCode) {
    case PartyOpCodes::SendMessage:
      return FromJsonText<PartyChatMessage>(payload).velmroaNumericId;
    case PartyOpCodes::SharedBlockedList:
      return FromJsonText<PartyMemberBlockedList>(payload).id;
    default:
      return FromJsonText<QString>(payload);
  }
}

static bool IsFromItsSender(const RealtimeState& message, const RealtimeParty& party) {
  const auto opCode = PartyOpCodes(message.OpCode);
  switch (opCode) {
    case PartyOpCodes::StartMatchMaker:
    case PartyOpCodes::ReadyStatusAlert:
    case PartyOpCodes::FullPartyMatchCreated:
    case PartyOpCodes::LeaderKickedMember:
      return message.Presence && message.Presence->UserId == party.Leader.UserId;
    case PartyOpCodes::SendMessage:
    case PartyOpCodes::ReadyStatus:
    case PartyOpCodes::NotReadyStatus:
    case PartyOpCodes::SharedBlockedList:
    case PartyOpCodes::PartyMemberLeftMatchmaking:
      return !message.Presence || NamedPlayer(opCode, QString::fromUtf8(message.Bytes())) ==
                                      UtilityService::GetVelmoraNumericId(message.Presence->Username);
    default:
      return true;
  }
}

static bool IsAgreed(const MatchmakerData& match, const std::optional<MatchmakerData>& agreed) {
  return agreed && match.arenaID == agreed->arenaID && match.playerNumber == agreed->playerNumber;
}

bool Counts(const RealtimeState& message, const RealtimeParty& party,
            const std::optional<MatchmakerData>& agreed) {
  if (!IsFromItsSender(message, party)) return false;
  const QString payload = QString::fromUtf8(message.Bytes());
  switch (PartyOpCodes(message.OpCode)) {
    case PartyOpCodes::StartMatchMaker:
      return IsAgreed(FromJsonText<MatchmakerData>(payload), agreed);
    case PartyOpCodes::FullPartyMatchCreated:
      return IsAgreed(FromJsonText<FullPartyMatchData>(payload).matchmakerData, agreed);
    case PartyOpCodes::FullPartyMatchJoined:
      return party.Self.UserId == party.Leader.UserId;  // who had it made
    default:
      return true;
  }
}

// What the player searches by himself, he has chosen himself.
bool Counts(const MatchmakerMatched& matched, const std::optional<MatchmakerData>& agreed) {
  const QString arena = matched.Self.StringProperties.Get("arenaID");
  return matched.Self.PartyId.isEmpty() || !agreed || arena.isEmpty() ||
         arena == QString::number(agreed->arenaID);
}
