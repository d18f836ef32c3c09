#include "match/MatchMakingItem.h"

#include "model/ClientState.h"
#include "model/GameConfigurationManager.h"
#include "platform/GameClock.h"
#include "services/assets/CosmeticLoader.h"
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
  nameText = UtilityService::GetCensorizedString(player.profileName);
  level = player.level;
  const auto cosmetics = Cosmetics();
  const QPointer self(this);
  cosmetics->GetAvatarData(player.currentAvatar, [self](const auto& asset) {
    if (!self) return;
    self->avatarImage = asset.GetSprite();
    GlobalLogger::Log("SetAvatarImage ::  Avatar : " + asset.fullNameEn);
  });
  cosmetics->GetFrameData(player.currentFrame, [self](const auto& asset) {
    if (!self) return;
    self->frameImage = asset.GetSprite();
    GlobalLogger::Log("SetFrameImage ::  Frame : " + asset.fullNameEn);
  });
}

void MatchMakingItem::SetFakeFound() {
  isFakeFound = true;
  AudioManager::Instance().Play("FAKE-FOUND");
}

void MatchMakingItem::SetCrown() {
  const auto edition = Configuration()->productionEnvironment;
  winnerCrown = edition == ProductionEnvironment::ForeignProduction || ClientState::isVarezoduNabar;
  if (winnerCrown) AudioManager::Instance().Play("WINNER-CROWN");
}
