#include "screens/notifications/InvitationAnswer.h"

#include "backend/requests/Matches.h"
#include "engine/GlobalVariables.h"
#include "frame/ClientCoordinator.h"
#include "model/ProgressionManager.h"
#include "realtime/notifications/StoredNotifications.h"
#include "realtime/party/PartyInvitations.h"
#include "realtime/party/PartyMessages.h"
#include "screens/matchmaking/Panel_MatchMaking.h"
#include "services/texts/UtilityService.h"

namespace {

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
    return Coordinator().ShowError(TarnwickErrorType::JoiningMatchFail, false,
                                   [notificationId] { Delete(notificationId); });
  const char* reason = status == JoinPartyStatus::PartyFull_Error ? "party_full" : "match_ended";
  Coordinator().ShowNotice(Texts()->GetSmoothMessageLocalizedString(reason), false);
  Delete(notificationId);
}

QCoro::Task<> Enter(PartyInviteData invitation) {
  if (!ServiceLocator::Find<NakamaConnection>()->IsConnected())
    co_return Coordinator().ShowError(TarnwickErrorType::NakamaConnectionFail, false,
                                      [] { Coordinator().ReloadGame(); });
  const auto party = ServiceLocator::Find<PartyInvitations>();
  const JoinPartyStatus status = co_await party->JoinParty(invitation.partyId);
  if (status != JoinPartyStatus::Ok) co_return ShowRefusal(status, invitation.notificationId);
  co_await Delete(invitation.notificationId);
  OpenLobby(invitation);
}

}  // namespace

QCoro::Task<> InvitationAnswer::Accept(PartyInviteData invitation) {
  if (!ServiceLocator::Find<ProgressionManager>()->IsUnlocked(UnlockableSectionName::InviteFriend))
    co_return Coordinator().ShowNotice(Texts()->GetGeneralLocalizedString("reach_5_to_play"));
  const auto admission =
      co_await Ask(std::make_shared<CanJoinArenaRequest>(QString::number(invitation.arenaId)));
  if (admission) {
    co_await Launch("accepting an invitation", Enter(invitation));
    co_return;
  }
  const auto texts = Texts();
  Coordinator().ShowNotice(admission.status == 402 ? texts->GetSmoothMessageLocalizedString("not_enough_coin")
                                                   : texts->GetErrorsLocalizedString("try_again"),
                           false);
}
