#include "screens/arena/ArenaCell.h"

#include "model/GameConfigurationManager.h"
#include "model/ProgressionManager.h"
#include "services/assets/AssetLoader.h"
#include "services/texts/UtilityService.h"

static QString Amount(qint64 amount) {
  return UtilityService::GetNumericDisplayAmountFromRaw(QString::number(amount));
}

ArenaCell::ArenaCell(const ArenaItemData& arena) {
  const auto texts = Texts();
  const auto pictures = ServiceLocator::Find<AssetLoader>();
  icon = pictures->GetArenaSprite_UiIcon(arena.arenaIndex);
  title = texts->GetArenaLocalizedString(arena.arenaIndex);
  prizeText = Amount(arena.prize);
  isGemPrize = arena.bundleRewardType == CurrencyType::Gem;
  entryFeeText = Amount(arena.entryFee);
  if (Configuration()->TournamentRuns() && arena.CRC >= 1) {
    crcIcon = pictures->GetCRC();
    crcAmountText = QString::number(arena.CRC) + NounBeside(arena.CRC, {"General", "cash_reward_points"});
  }
  ShowLock(arena.arenaIndex);
}

void ArenaCell::ShowLock(int arenaIndex) {
  const auto texts = Texts();
  if (Configuration()->MaintenanceMode == MaintenanceMode::MatchLimit)
    isGrey = true;
  else if (arenaIndex == 1 &&
           !ServiceLocator::Find<ProgressionManager>()->IsUnlocked(UnlockableSectionName::SecondArena))
    lockText = LudoExtension::ToFixFarsi(texts->GetGeneralLocalizedString("reach_level_seven"));
  else if (arenaIndex == 3)
    lockText = texts->GetGeneralLocalizedString("coming_soon");
  if (!lockText.value().isEmpty()) isGrey = true;
}
