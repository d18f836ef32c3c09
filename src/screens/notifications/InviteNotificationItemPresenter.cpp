#include "screens/notifications/InviteNotificationItemPresenter.h"

#include "services/analytics/BIManager.h"
#include "services/assets/AssetLoader.h"
#include "services/texts/Amounts.h"
#include "services/texts/UtilityService.h"

static const char* InvitationText(int arenaId) {
  if (arenaId == 1 || arenaId == 2) return "2player_game_invite_massage";
  if (arenaId == 3 || arenaId == 4) return "4player_game_invite_massage";
  return "invited_to_game";
}

void InviteNotificationItemPresenter::Setup(const PartyInviteData& data, Answer accept, Answer reject) {
  invitation = data;
  ShowPlayer(data.senderUserSmallData);
  msgText = "<color=blue> " + nameText + " </color>" +
            Texts()->GetGeneralLocalizedString(InvitationText(data.arenaId));
  arenaIcon = ServiceLocator::Find<AssetLoader>()->GetArenaSprite_UiIcon(int(data.arena));
  betAmount = AmountText(data.betAmount);
  onAccept = std::move(accept);
  onReject = std::move(reject);
}

void InviteNotificationItemPresenter::AcceptButton() {
  if (busy) return;
  Analytics()->GameAnalyticsDesign("Party", "InviteAccepted", "Friend",
                                   QString::number(invitation.senderUserSmallData.level));
  AnswerOnce([answer = onAccept, data = invitation] { return answer(data); });
}

void InviteNotificationItemPresenter::RejectButton() {
  AnswerOnce([answer = onReject, data = invitation] { return answer(data); });
}
