#include "frame/purchases/Belongings.h"

#include "frame/look/CosmeticKinds.h"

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
  return gained;
}
