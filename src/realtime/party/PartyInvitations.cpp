#include "realtime/party/PartyInvitations.h"

#include "backend/requests/Matches.h"
#include "engine/GlobalVariables.h"
#include "frame/ClientCoordinator.h"
#include "frame/popups/Popup_SmoothMessage.h"
#include "frame/popups/Popup_TarnwickError.h"
#include "model/ProgressionManager.h"
#include "realtime/ServerRpcs.h"
#include "services/texts/UtilityService.h"

static void ShowMessage(const QString& text, bool keepLastPopup = false) {
  Coordinator().OpenPopup<Popup_SmoothMessage>(keepLastPopup)->Setup(text);
}

static int PlayersOf(const PartyInviteData& invitation) {
  return invitation.arenaId == 1 || invitation.arenaId == 2 ? 2 : 4;
}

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
  const auto answer = co_await Call(connection, SendPartyInviteRpc, payload);
  if (answer)
    parties.sentPartyInviteDictionary[UtilityService::GetVelmoraNumericId(invite.targetUsername)] = invite;
  else
    LogRefusal("Send party invite", answer.Code);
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
    const JsonObject party{{"party_id", partyID}};
    co_await connection.Socket()->Ask("party_join", party);
  } catch (const RealtimeError& error) {
    co_return StatusOf(error);
  }
  GlobalLogger::Log("JoinParty id " + partyID);
  co_return JoinPartyStatus::Ok;
}

void PartyInvitations::OnAcceptPartyInvite(const PartyInviteData& data) {
  const auto texts = Texts();
  if (!ServiceLocator::Find<ProgressionManager>()->IsUnlocked(UnlockableSectionName::InviteFriend))
    return ShowMessage(texts->GetGeneralLocalizedString("reach_5_to_play"), true);
  const auto mayEnter = [self = connection.shared_from_this(), this, data](const EmptyResponse&) {
    Launch("accepting an invitation", Accept(data));
  };
  const auto refused = [texts](int status) {
    ShowMessage(status == 400 ? texts->GetErrorsLocalizedString("try_again")
                              : texts->GetSmoothMessageLocalizedString("not_enough_coin"));
  };
  Send(std::make_shared<CanJoinArenaRequest>(QString::number(data.arenaId)), mayEnter, refused);
}

QCoro::Task<> PartyInvitations::Accept(PartyInviteData data) {
  const auto self = connection.shared_from_this();
  const auto texts = Texts();
  const auto showError = [](TarnwickErrorType type, std::function<void()> onComplete) {
    Coordinator().OpenPopup<Popup_TarnwickError>(false)->Setup(TarnwickError(type, std::move(onComplete)));
  };
  if (!connection.IsConnected())
    co_return showError(TarnwickErrorType::NakamaConnectionFail, [] { Coordinator().ReloadGame(); });

  switch (co_await JoinParty(data.partyId)) {
    case JoinPartyStatus::Ok:
      co_await Delete(data.notificationId);
      GlobalVariables::ChooseArena(PlayersOf(data), data.arenaId);
      Coordinator().Flows().JoinPartyLobby({PlayersOf(data), data.betAmount, data.arena, data.arenaId});
      break;
    case JoinPartyStatus::PartyFull_Error:
      ShowMessage(texts->GetSmoothMessageLocalizedString("party_full"));
      co_await Delete(data.notificationId);
      break;
    case JoinPartyStatus::InvalidPartyId_Error:
    case JoinPartyStatus::PartyNotFound_Error:
      ShowMessage(texts->GetSmoothMessageLocalizedString("match_ended"));
      co_await Delete(data.notificationId);
      break;
    case JoinPartyStatus::UnCaught_Error:
      showError(TarnwickErrorType::JoiningMatchFail, [self, this, id = data.notificationId] { Delete(id); });
  }
}

// One that stays on the server is only shown again.
QCoro::Task<> PartyInvitations::Delete(QString notificationId) {
  return Launch("deleting an invitation", notifications.DeleteNotificationId(notificationId));
}
