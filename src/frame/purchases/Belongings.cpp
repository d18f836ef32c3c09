#include "frame/purchases/Belongings.h"

#include "frame/look/CosmeticKinds.h"
#include "model/GameConfigurationManager.h"

// Now, unless a booster runs.
static QDateTime EndOfBooster() {
  const auto account = Account();
  const QDateTime now = Configuration()->GetCurrentServerTimeUtc();
  const Booster* booster = account->ActiveBoosters.Find(BoosterType::Purchasable);
  return booster ? std::max(booster->expirationDate, now) : now;
}

Belongings::Belongings() : boosted(EndOfBooster()) {}

QList<BasicReward> Belongings::Gained() const {
  QList<BasicReward> gained;
  const auto account = Account();
  for (const auto& [currency, amount] : account->wallet->wallet()) {
    const bool isShown = currency != CurrencyType::None && currency != CurrencyType::XP;
    const qint64 more = amount - wallet.GetCurrency(currency);
    if (isShown && more > 0) gained.append(BasicReward{{currency, int(more)}});
  }
  for (int type = int(CurrencyType::Avatar); type <= int(CurrencyType::Piece); ++type) {
    const CosmeticKindOf& kind = *KindOf(CurrencyType(type));
    for (const int index : (*account->userModel).*kind.owned)
      if (!((*user).*kind.owned).contains(index)) gained.append(BasicReward{{kind.reward, 1}, index});
  }
  const int hours = qRound(double(boosted.secsTo(EndOfBooster())) / 3600);
  if (hours > 0) gained.append(BasicReward{{CurrencyType::PurchaseableBooster, hours}, 1, 1});
  return gained;
}
