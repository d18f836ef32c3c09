#include "match/result/BoosterEffect.h"

#include "platform/GameClock.h"
#include "services/assets/AssetLoader.h"
#include "services/audio/AudioManager.h"

static constexpr double strikeTime = 1.7;
static constexpr double breakTime = 0.5;

BoosterEffect::BoosterEffect(const Booster& booster) : booster(booster) {
  const auto pictures = ServiceLocator::Find<AssetLoader>();
  icon = pictures->GetBoosterSprite(booster.type, booster.index);
  iconbg = pictures->GetBoosterBackSprite(booster.type);
}

void BoosterEffect::Effect(const QList<RewardItem*>& rewards, std::function<void()> onGone) {
  stage = Boosted;
  AudioManager::Instance().Play("BOOSTER-EFFECT");
  for (const BoostedCurrency& boosted : booster.boostedCurrencies)
    for (RewardItem* reward : rewards)
      if (reward->GetRewardType() == boosted.type)
        reward->SetBoosted(booster.type == BoosterType::GroupMatch && boosted.type == CurrencyType::CRC,
                           boosted.coefficient);
  Clock().Delay(this, strikeTime, [this] {
    AudioManager::Instance().Play("BREAKING-GLASS");
    stage = Broken;
  });
  Clock().Delay(this, strikeTime + breakTime, std::move(onGone));
}
