#include "screens/party/PartyInviteItemPresenter.h"

#include "frame/ClientCoordinator.h"
#include "frame/look/PresenceLook.h"
#include "model/AccountManager.h"
#include "model/ProgressionManager.h"
#include "model/RealtimeName.h"
#include "realtime/party/PartyInvitations.h"
#include "screens/matchmaking/OwnParty.h"
#include "services/analytics/BIManager.h"
#include "services/audio/AudioManager.h"
#include "services/texts/UtilityService.h"

PartyInviteItemPresenter::PartyInviteItemPresenter(const UserSmallData& player, const MatchmakerData& request)
    : matchmakerData(request) {
  ShowPlayer(player);
  invited = Party()->sentPartyInviteDictionary.Contains(velmoraNumericId);
}

void PartyInviteItemPresenter::SetFriendStatus(FriendStatus status) {
  const PresenceLook look(status);
  playerStatusIcon = look.icon;
  playerStatusText = look.text;
  statusColor = look.colour;
}

// Whoever can't come yet is invited all the same: perhaps soon he can.
void PartyInviteItemPresenter::OnInviteButton() {
  if (invited) return;
  AudioManager::Instance().Play("BUTTON");
  const QString partyId = Party()->GetPartyID();
  if (partyId.isEmpty()) return Coordinator().ShowNotice(Texts()->GetErrorsLocalizedString("try_again"));
  if (!ServiceLocator::Find<ProgressionManager>()->IsUnlocked(UnlockableSectionName::InviteFriend, level))
    Coordinator().ShowNotice(Texts()->GetGeneralLocalizedString("friend_cant_play"));
  invited = true;
  Launch("inviting a friend", Invite(partyId));
}

// One that didn't go out can be sent again.
QCoro::Task<> PartyInviteItemPresenter::Invite(QString partyId) {
  const QPointer self(this);
  const QString id = velmoraNumericId, friendsLevel = QString::number(level);
  const auto parties = Party();
  const PartyInvitePayload invitation{RealtimeNameOf(id),
                                      partyId,
                                      Account()->userModel->GetUserSmallData(),
                                      matchmakerData.arena_Type,
                                      matchmakerData.betAmount,
                                      matchmakerData.arenaID};
  co_await ServiceLocator::Find<PartyInvitations>()->SendPartyIdInvite(invitation);
  Analytics()->GameAnalyticsDesign("Party", "InviteSent", "Friend", friendsLevel);
  if (self) invited = parties->sentPartyInviteDictionary.Contains(id);
}
