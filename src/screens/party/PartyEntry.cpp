#include "screens/party/PartyEntry.h"

#include <QScopeGuard>

#include "engine/GlobalVariables.h"
#include "frame/ClientCoordinator.h"
#include "model/AccountManager.h"
#include "model/GameConfigurationManager.h"
#include "model/ProgressionManager.h"
#include "realtime/notifications/StoredNotifications.h"
#include "realtime/party/PartyInvitations.h"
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
    {{"SmoothMessage", "party_full"},
     {"General", "game_founding_error"},
     {"General", "game_founding_error"},
     {.error = TarnwickErrorType::UnCaught}},
};

// From the player's touch until the lobby stands. The next one ends it: what is still answered finds nobody.
struct Acceptance : QObject {
  Acceptance(const PartyInviteData& invitation, Caller caller) : invitation(invitation), caller(caller) {}

  // What is told stands above the clan's page, and above what was opened since; else it takes the place of
  // what asked.
  bool KeepsPopup() const { return caller == Caller::ClanChat || Coordinator().LastPopup() != asking; }

  const PartyInviteData invitation;
  const Caller caller;
  const QPointer<Popup> asking = Coordinator().LastPopup();
};
std::unique_ptr<Acceptance> current;

// One that stays on the server is only shown again.
QCoro::Task<> DeleteInvitation(QString notificationId) {
  if (notificationId.isEmpty()) co_return;
  const auto notifications = ServiceLocator::Find<StoredNotifications>();
  co_await Launch("deleting an invitation", notifications->DeleteNotificationId(notificationId));
}

void TellWhyNotJoined(JoinPartyStatus status, const Acceptance& own) {
  const int reason = int(status) - int(JoinPartyStatus::PartyFull_Error);
  const JoinRefusal& refusal = joinRefusals[int(own.caller)][reason];
  const QString notificationId = own.invitation.notificationId;
  if (!refusal.text)
    return Coordinator().ShowError(refusal.error, own.KeepsPopup(),
                                   [notificationId] { DeleteInvitation(notificationId); });
  Coordinator().ShowNotice(Texts()->GetLocalizedString(refusal.table, refusal.text), own.KeepsPopup());
  DeleteInvitation(notificationId);
}

void OpenInvitedLobby(const PartyInviteData& invitation) {
  const int players = invitation.Players();
  const ArenaItemData arena = Configuration()->ArenaById(players, invitation.arenaId);
  Coordinator().CloseAllPopup();  // a toast may have been touched above one
  Coordinator().OpenPanel<Panel_Party>(false)->Setup(
      {players, arena.entryFee, arena.type, invitation.arenaId}, PartyMemberState::Member);
}

bool SitsIn(const QString& partyId) {
  return Party()->GetPartyID() == partyId &&
         (Coordinator().PanelIsUp<Panel_Party>() || Coordinator().PanelIsUp<Panel_MatchMaking>());
}

// Also one that was found: it is paid, and opens in a moment.
bool HasMatch() {
  return Coordinator().IsInMatch() || Entry()->IsAboutToBegin();
}

// A match that has come meanwhile goes before.
bool IsWanted(const QPointer<Acceptance>& own) {
  return own && !HasMatch();
}

QCoro::Task<JoinPartyStatus> Join(QPointer<Acceptance> own) {
  const PartyInviteData invitation = own->invitation;
  const auto party = Party();
  const JoinPartyStatus status =
      co_await ServiceLocator::Find<PartyInvitations>()->JoinParty(invitation.partyId);
  if (status == JoinPartyStatus::Ok && IsWanted(own)) co_await DeleteInvitation(invitation.notificationId);
  const bool isIn = party->GetPartyID() == invitation.partyId;
  if (IsWanted(own))
    co_return status == JoinPartyStatus::Ok && !isIn ? JoinPartyStatus::PartyNotFound_Error : status;
  if (isIn) co_await party->LeaveParty();
  co_return JoinPartyStatus::Overtaken;
}

QCoro::Task<Outcome> Enter(QPointer<Acceptance> own) {
  const ArenaAdmission::Answer answer = co_await ArenaAdmission::Ask(own->invitation.arenaId, own.data());
  if (answer != ArenaAdmission::Answer::Granted || !IsWanted(own)) co_return Outcome::Refused;
  if (!ServiceLocator::Find<NakamaConnection>()->IsConnected()) {
    Coordinator().ShowError(TarnwickErrorType::NakamaConnectionFail, own->KeepsPopup(),
                            [] { Coordinator().ReloadGame(); });
    co_return Outcome::Barred;
  }
  const bool hadParty = Party()->GetParty().has_value();
  const JoinPartyStatus status = co_await Join(own);
  if (status != JoinPartyStatus::Ok) {
    // What was given up for the party would wait for nobody.
    if (Coordinator().PanelIsUp<Panel_MatchMaking>() || (hadParty && Coordinator().PanelIsUp<Panel_Party>()))
      Coordinator().OpenHome();
    if (status != JoinPartyStatus::Overtaken) TellWhyNotJoined(status, *own);
    co_return Outcome::Refused;
  }
  if (own->caller == Caller::ClanChat)
    Analytics()->GameAnalyticsDesign("Party", "InviteAccepted", "Group",
                                     QString::number(Account()->userModel->level));
  OpenInvitedLobby(own->invitation);
  co_return Outcome::Entered;
}

}  // namespace

QCoro::Task<Outcome> PartyEntry::Accept(PartyInviteData invitation, Caller caller) {
  if (HasMatch()) co_return Outcome::Refused;
  if (current && current->invitation.partyId == invitation.partyId)
    co_return Outcome::Entered;  // in a moment
  current.reset();
  if (SitsIn(invitation.partyId)) co_return Outcome::Entered;
  const bool isAlert = caller == Caller::Notifications;
  if (!ServiceLocator::Find<ProgressionManager>()->IsUnlocked(UnlockableSectionName::InviteFriend)) {
    Coordinator().ShowNotice(Texts()->GetGeneralLocalizedString("reach_5_to_play"), !isAlert);
    if (isAlert) DeleteInvitation(invitation.notificationId);
    co_return Outcome::Barred;
  }
  current = std::make_unique<Acceptance>(invitation, caller);
  const QPointer own(current.get());
  const auto end = qScopeGuard([own] {
    if (own) current.reset();
  });
  const Outcome outcome = co_await Enter(own);
  co_return outcome;
}
