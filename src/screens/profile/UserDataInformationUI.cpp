/*
 * Fills the texts and item looks of a profile's statistics. Setup sends the signed-in player's own
 * data through SetupProfileInspect, the same path an inspected player takes, and then adds what
 * belongs to the own profile alone: whether email and phone number were submitted, and what
 * linking each of them brings. Both rewards come from the configuration, and one that is missing
 * there leaves its views untouched.
 */
#include "screens/profile/UserDataInformationUI.h"

#include "model/AccountManager.h"
#include "model/GameConfigurationManager.h"
#include "services/assets/AssetLoader.h"
#include "services/texts/Amounts.h"
#include "services/texts/UtilityService.h"

void UserDataInformationUI::Setup() {
  SetupProfileInspect(PlayerProfileInspectData::Own());
  emailLinked = Account()->HasSubmittedEmail;
  phoneNumberLinked = Account()->HasSubmitedPhoneNumber;
  const auto configuration = Configuration();
  if (const auto& reward = configuration->EmailReward)
    emailRewardAmount = AmountText(reward->amount, CurrencyType::Coin);
  if (const auto* reward = configuration->CustomRewards.Find(CustomRewardType::PhoneNumberLinkReward))
    ConfigureRewardPreview(reward->bundleReward);
}

void UserDataInformationUI::SetupProfileInspect(const PlayerProfileInspectData& player) {
  const UserSmallData& card = player.userSmallData;
  board.ShowReward({{CurrencyType::Board, 1}, card.currentBoard});  // rewards are named with their kind
  dice.ShowReward({{CurrencyType::Dice, 1}, card.currentDice});
  piece.ShowReward({{CurrencyType::Piece, 1}, card.currentPiece});
  const UserStatisticsData& statistics = player.userStatisticsData;
  totalEarnedCoinText = QString::number(statistics.totalEarnedCoins);
  gamesPlayedText = QString::number(statistics.gamesPlayed);
  gamesWonText = QString::number(statistics.gamesWon);
  // The space belongs to the text, so a value of 45 reads "45 %".
  winPercentageText = QStringLiteral("%1 %").arg(statistics.winPercentage);
  allGroupDonationText = QString::number(player.allDonations);
}

// Only coins and gems are shown.
void UserDataInformationUI::ConfigureRewardPreview(const BundleReward& reward) {
  const bool isGem = reward.bundleRewardType == CurrencyType::Gem;
  // Any other currency returns before the icon or the amount is written, so the two views change
  // together or not at all.
  if (!isGem && reward.bundleRewardType != CurrencyType::Coin) return;
  phoneNumberRewardIcon = ServiceLocator::Find<AssetLoader>()->GetShopIconSprite(
      isGem ? ShopIconType::Gem_05 : ShopIconType::Coin_05);
  phoneNumberRewardAmount = AmountText(reward.amount, reward.bundleRewardType);
}
