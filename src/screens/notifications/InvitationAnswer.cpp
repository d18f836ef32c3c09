#include "screens/notifications/InvitationAnswer.h"

#include "backend/requests/Matches.h"
#include "engine/GlobalVariables.h"
#include "frame/ClientCoordinator.h"
#include "frame/popups/Popup_SmoothMessage.h"
#include "frame/popups/Popup_TarnwickError.h"
#include "model/ProgressionManager.h"
#include "realtime/notifications/StoredNotifications.h"
#include "realtime/party/PartyInvitations.h"
#include "realtime/party/PartyMessages.h"
#include "screens/matchmaking/Panel_MatchMaking.h"
#include "services/texts/UtilityService.h"

namespace {

void ShowMessage(const QString& text, bool keepLastPopup = false) {
  Coordinator().OpenPopup<Popup_SmoothMessage>(keepLastPopup)->Setup(text);
}

void ShowError(TarnwickErrorType type, std::function<void()> onComplete) {
  Coordinator().OpenPopup<Popup_TarnwickError>(false)->Setup(TarnwickError(type, std::move(onComplete)));
}

// One that stays on the server is only shown again.
QCoro::Task<> Delete(const QString& notificationId) {
  return Launch("deleting an invitation",
                ServiceLocator::Find<StoredNotifications>()->DeleteNotificationId(notificationId));
}

void OpenLobby(const PartyInviteData& invitation) {
  const int players = invitation.arenaId == 1 || invitation.arenaId == 2 ? 2 : 4;
  GlobalVariables::ChooseArena(players, invitation.arenaId);
  Coordinator().Flows().JoinPartyLobby({players, invitation.betAmount, invitation.arena, invitation.arenaId});
}

void ShowRefusal(JoinPartyStatus status, const QString& notificationId) {
  // The search was given up for the party.
  if (Coordinator().PanelIsUp<Panel_MatchMaking>()) Coordinator().OpenHome();
  if (status == JoinPartyStatus::UnCaught_Error)
    return ShowError(TarnwickErrorType::JoiningMatchFail, [notificationId] { Delete(notificationId); });
  ShowMessage(Texts()->GetSmoothMessageLocalizedString(
      status == JoinPartyStatus::PartyFull_Error ? "party_full" : "match_ended"));
  Delete(notificationId);
}

QCoro::Task<> Enter(PartyInviteData invitation) {
  if (!ServiceLocator::Find<NakamaConnection>()->IsConnected())
    co_return ShowError(TarnwickErrorType::NakamaConnectionFail, [] { Coordinator().ReloadGame(); });
  const auto party = ServiceLocator::Find<PartyInvitations>();
  const JoinPartyStatus status = co_await party->JoinParty(invitation.partyId);
  if (status != JoinPartyStatus::Ok) co_return ShowRefusal(status, invitation.notificationId);
  co_await Delete(invitation.notificationId);
  OpenLobby(invitation);
}

}  // namespace

void InvitationAnswer::Accept(const PartyInviteData& invitation) {
  if (!ServiceLocator::Find<ProgressionManager>()->IsUnlocked(UnlockableSectionName::InviteFriend))
    return ShowMessage(Texts()->GetGeneralLocalizedString("reach_5_to_play"), true);
  const auto mayEnter = [invitation](const EmptyResponse&) {
    Launch("accepting an invitation", Enter(invitation));
  };
  const auto refused = [](int status) {
    ShowMessage(status == 402 ? Texts()->GetSmoothMessageLocalizedString("not_enough_coin")
                              : Texts()->GetErrorsLocalizedString("try_again"));
  };
  Send(std::make_shared<CanJoinArenaRequest>(QString::number(invitation.arenaId)), mayEnter, refused);
}
