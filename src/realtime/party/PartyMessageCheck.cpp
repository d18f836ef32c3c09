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

bool IsFromItsSender(const RealtimeState& message, const RealtimeParty& party) {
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
