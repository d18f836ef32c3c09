#include "screens/notifications/InviteNotificationItemPresenter.h"

#include "model/GameConfigurationManager.h"
#include "services/analytics/BIManager.h"
#include "services/assets/AssetLoader.h"
#include "services/texts/Amounts.h"
#include "services/texts/UtilityService.h"

static const char* InvitationText(int arenaId) {
  const int players = PlayersNamed(arenaId);
  return players == 2   ? "2player_game_invite_massage"
         : players == 4 ? "4player_game_invite_massage"
                        : "invited_to_game";
}

void InviteNotificationItemPresenter::Setup(const PartyInviteData& data, Answer accept, Answer reject) {
  invitation = data;
  ShowPlayer(data.senderUserSmallData);
  msgText = "<color=blue> " + nameText + " </color>" +
            Texts()->GetGeneralLocalizedString(InvitationText(data.arenaId));
  const ArenaItemData arena = Configuration()->ArenaById(data.Players(), data.arenaId);
  arenaIcon = ServiceLocator::Find<AssetLoader>()->GetArenaSprite_UiIcon(arena.arenaIndex);
  betAmount = AmountText(arena.entryFee);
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
