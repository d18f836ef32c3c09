#include "frame/ui/RewardItem.h"

#include "model/Boosters.h"
#include "platform/GameClock.h"
#include "services/assets/AssetLoader.h"
#include "services/audio/AudioManager.h"
#include "services/texts/Amounts.h"

static constexpr double jumpTime = 0.5;
static constexpr double countTime = 10.0 / 60;

static QUrl IconOf(const BasicReward& reward) {
  const auto pictures = ServiceLocator::Find<AssetLoader>();
  switch (reward.bundleReward.bundleRewardType) {
    case CurrencyType::Coin:
      return pictures->GetShopIconSprite(ShopIconType::Coin_03);
    case CurrencyType::Gem:
      return pictures->GetShopIconSprite(ShopIconType::Gem_02);
    case CurrencyType::CRC:
      return pictures->GetCRC();
    case CurrencyType::XP:
      return pictures->GetXP();
    case CurrencyType::ClanXP:
      return pictures->GetSprite("Clan_Xp_Progress");
    case CurrencyType::PurchaseableBooster:
      return pictures->GetBoosterSprite(BoosterType::Purchasable, reward.rewardIndex);
    default:
      return {};
  }
}

void RewardItem::SetupMatchReward(const BasicReward& reward) {
  basicReward = reward;
  currentSum = float(reward.bundleReward.amount);
  icon = IconOf(reward);
  if (!icon.value().isEmpty()) amount = AmountText(currentSum);
}

void RewardItem::SetBoosted(bool isAdditive, float amountX) {
  jump = true;
  if (GetRewardType() != CurrencyType::ClanXP)
    effectiveAmount = AmountText(amountX, isAdditive ? "+ " : "x ");
  Clock().Delay(this, jumpTime, [=, this] {
    AudioManager::Instance().Play("BOOSTER-HIT");
    jump = false;
    CountReward(isAdditive ? currentSum + amountX : currentSum * amountX);
  });
}

void RewardItem::CountReward(float rewardAmount) {
  currentSum = rewardAmount;
  amount = AmountText(0);
  if (rewardAmount == 0) return;
  isCounting = true;
  AudioManager::Instance().Play("COIN-LOOP");
  const auto count = [=, this](double progress) { amount = AmountText(float(int(progress * rewardAmount))); };
  Clock().Tween(this, countTime, QEasingCurve::Linear, count, [this] {
    isCounting = false;
    AudioManager::Instance().Stop("COIN-LOOP");
    AudioManager::Instance().Play("COIN-LOOP-END");
    amount = AmountText(currentSum);
  });
}

RewardItem::~RewardItem() {
  if (isCounting) AudioManager::Instance().Stop("COIN-LOOP");
}
