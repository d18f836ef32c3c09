#include "match/MatchMakingItem.h"

#include "model/AccountManager.h"
#include "model/Edition.h"
#include "model/GameConfigurationManager.h"
#include "platform/GameClock.h"
#include "services/audio/AudioManager.h"
#include "services/texts/UtilityService.h"

static constexpr double revealDelay = 0.55;

void MatchMakingItem::SetForStart(const UserSmallData& player, qint64 betAmount) {
  betAmountText = UtilityService::GetNumericDisplayAmountFromRaw(QString::number(betAmount));
  ShowPlayer(player);
}

void MatchMakingItem::SetForFound(const UserSmallData& player) {
  hasBet = true;
  Clock().Delay(this, revealDelay, [this, player] { ShowPlayer(player); });
}

void MatchMakingItem::ShowPlayer(const UserSmallData& player) {
  isSearching = false;
  PlayerView::ShowPlayer(player);
  if (player.velmoraNumericId != Account()->userModel->velmoraNumericId)
    friendUIStatus.Setup(player.velmoraNumericId);
}

void MatchMakingItem::SetFakeFound() {
  isFakeFound = true;
  AudioManager::Instance().Play("FAKE-FOUND");
}

void MatchMakingItem::SetCrown() {
  winnerCrown = CurrentEdition() != Edition::Publisher;
  if (winnerCrown) AudioManager::Instance().Play("WINNER-CROWN");
}
