#include "screens/party/PartyEntry.h"

#include "engine/GlobalVariables.h"
#include "frame/ClientCoordinator.h"
#include "model/AccountManager.h"
#include "model/EventBroker.h"
#include "model/ProgressionManager.h"
#include "realtime/notifications/StoredNotifications.h"
#include "realtime/party/PartyInvitations.h"
#include "realtime/party/PartyMessages.h"
#include "screens/arena/ArenaAdmission.h"
#include "screens/matchmaking/OwnParty.h"
#include "screens/matchmaking/Panel_MatchMaking.h"
#include "screens/party/Panel_Party.h"
#include "services/analytics/BIManager.h"
#include "services/texts/UtilityService.h"

using PartyEntry::Caller;
using PartyEntry::Outcome;

namespace {

// A text with its table; without one, an error.
struct JoinRefusal {
  const char *table = nullptr, *text = nullptr;
  TarnwickErrorType error = TarnwickErrorType::JoiningMatchFail;
};

// By caller; of a full party, an invalid id, a party that is gone, and anything else.
constexpr JoinRefusal joinRefusals[][4] = {
    {{"SmoothMessage", "party_full"}, {"SmoothMessage", "match_ended"}, {"SmoothMessage", "match_ended"}, {}},
    {{"General", "game_foom_full"},
     {"General", "game_connection_problem"},
     {"General", "game_founding_error"},
     {}},
    {{"SmoothMessage", "party_full"}, {}, {}, {.error = TarnwickErrorType::UnCaught}},
};

// What is told stands above the clan's page; elsewhere it takes the place of what asked.
bool KeepsPopup(Caller caller) {
  return caller == Caller::ClanChat;
}

// One that stays on the server is only shown again.
QCoro::Task<> DeleteInvitation(QString notificationId) {
  if (notificationId.isEmpty()) co_return;
  const auto notifications = ServiceLocator::Find<StoredNotifications>();
  co_await Launch("deleting an invitation", notifications->DeleteNotificationId(notificationId));
}

void TellWhyNotJoined(JoinPartyStatus status, const QString& notificationId, Caller caller) {
  const int reason = int(status) - int(JoinPartyStatus::PartyFull_Error);
  const JoinRefusal& refusal = joinRefusals[int(caller)][reason];
  if (!refusal.text)
    return Coordinator().ShowError(refusal.error, KeepsPopup(caller),
                                   [notificationId] { DeleteInvitation(notificationId); });
  Coordinator().ShowNotice(Texts()->GetLocalizedString(refusal.table, refusal.text), KeepsPopup(caller));
  DeleteInvitation(notificationId);
}

void OpenInvitedLobby(const PartyInviteData& invitation) {
  const int players = invitation.arenaId == 1 || invitation.arenaId == 2 ? 2 : 4;
  GlobalVariables::ChooseArena(players, invitation.arenaId);
  Coordinator().CloseAllPopup();  // a toast may have been touched above one
  Coordinator().OpenPanel<Panel_Party>(false)->Setup(
      {players, invitation.betAmount, invitation.arena, invitation.arenaId}, PartyMemberState::Member);
}

QCoro::Task<Outcome> JoinInvitedParty(PartyInviteData invitation, Caller caller) {
  const auto party = ServiceLocator::Find<PartyInvitations>();
  const bool hadParty = Party()->GetParty().has_value();
  // The members tell a newcomer at once whether they are ready, perhaps before his lobby stands.
  QObject listener;
  QList<std::pair<PartyOpCodes, QByteArray>> said;
  Events()->ReceivedPartyData.Add(&listener, [&said](PartyOpCodes opCode, const QByteArray& data) {
    if (opCode == PartyOpCodes::ReadyStatus || opCode == PartyOpCodes::NotReadyStatus)
      said.append({opCode, data});
  });
  const JoinPartyStatus status = co_await party->JoinParty(invitation.partyId);
  if (status != JoinPartyStatus::Ok) {
    // What was given up for the party would wait for nobody.
    if (Coordinator().PanelIsUp<Panel_MatchMaking>() || (hadParty && Coordinator().PanelIsUp<Panel_Party>()))
      Coordinator().OpenHome();
    TellWhyNotJoined(status, invitation.notificationId, caller);
    co_return Outcome::Refused;
  }
  if (caller == Caller::ClanChat)
    Analytics()->GameAnalyticsDesign("Party", "InviteAccepted", "Group",
                                     QString::number(Account()->userModel->level));
  co_await DeleteInvitation(invitation.notificationId);
  OpenInvitedLobby(invitation);
  for (const auto& [opCode, data] : std::exchange(said, {})) Events()->CallReceivedPartyData(opCode, data);
  co_return Outcome::Entered;
}

}  // namespace

QCoro::Task<Outcome> PartyEntry::Accept(PartyInviteData invitation, Caller caller) {
  const bool isAlert = caller == Caller::Notifications;
  if (!ServiceLocator::Find<ProgressionManager>()->IsUnlocked(UnlockableSectionName::InviteFriend)) {
    Coordinator().ShowNotice(Texts()->GetGeneralLocalizedString("reach_5_to_play"), !isAlert);
    if (isAlert) DeleteInvitation(invitation.notificationId);
    co_return Outcome::Barred;
  }
  const ArenaAdmission::Answer answer = co_await ArenaAdmission::Ask(invitation.arenaId, &Coordinator());
  if (answer != ArenaAdmission::Answer::Granted) co_return Outcome::Refused;
  if (!ServiceLocator::Find<NakamaConnection>()->IsConnected()) {
    Coordinator().ShowError(TarnwickErrorType::NakamaConnectionFail, KeepsPopup(caller),
                            [] { Coordinator().ReloadGame(); });
    co_return Outcome::Barred;
  }
  const Outcome outcome = co_await JoinInvitedParty(invitation, caller);
  co_return outcome;
}
