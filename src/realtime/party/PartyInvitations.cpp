#include "realtime/party/PartyInvitations.h"

#include "model/EventBroker.h"
#include "realtime/ServerRpcs.h"
#include "services/texts/UtilityService.h"

QCoro::Task<> PartyInvitations::SendPartyIdInvite(PartyInvitePayload invite) {
  const auto self = connection.shared_from_this();
  const JsonObject content{{"party_id", invite.partyId},
                           {"sender_small_data", ToJson(invite.senderUserSmallData)},
                           {"arena_type", int(invite.arena)},
                           {"bet_amount", invite.betAmount},
                           {"arena_id", invite.arenaId}};
  const JsonObject payload{{"sender", connection.GetNakamaUserId()},
                           {"target_username", invite.targetUsername},
                           {"content", content}};
  GlobalLogger::Log([&] { return payload.ToJsonPrettyPrintString(); });
  GlobalLogger::Log([&] { return "party_payload.ToJsonString() " + payload.ToJsonString(); });
  const QString party = parties.GetPartyID();
  const auto answer = co_await Call(connection, SendPartyInviteRpc, payload);
  if (!answer) co_return LogRefusal("Send party invite", answer.Code);
  if (parties.GetPartyID() == party)  // the next party has invited nobody yet
    parties.sentPartyInviteDictionary[UtilityService::GetVelmoraNumericId(invite.targetUsername)] = invite;
}

static JoinPartyStatus StatusOf(const RealtimeError& error) {
  const QString message = error.Message().toLower();
  if (message.contains("party full")) return JoinPartyStatus::PartyFull_Error;
  if (message.contains("party not found")) return JoinPartyStatus::PartyNotFound_Error;
  if (message.contains("invalid party id")) return JoinPartyStatus::InvalidPartyId_Error;
  return JoinPartyStatus::UnCaught_Error;
}

QCoro::Task<JoinPartyStatus> PartyInvitations::JoinParty(QString partyID) {
  const auto self = connection.shared_from_this();
  if (!connection.IsConnected()) co_return JoinPartyStatus::UnCaught_Error;
  if (parties.GetParty() && parties.GetPartyID() == partyID) co_return JoinPartyStatus::Ok;
  try {
    co_await matchmaking.CancelMatchmaking();
    const bool isWanted = co_await parties.EnterParty(partyID);
    if (!isWanted) co_return JoinPartyStatus::Overtaken;
  } catch (const RealtimeError& error) {
    co_return StatusOf(error);
  }
  GlobalLogger::Log("JoinParty id " + partyID);
  co_return JoinPartyStatus::Ok;
}

void PartyInvitations::OnAcceptPartyInvite(const PartyInviteData& data) {
  Events()->CallPartyInviteAccepted(data);
}
