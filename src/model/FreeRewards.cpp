#include "model/FreeRewards.h"

#include "model/AccountManager.h"
#include "model/GameConfigurationManager.h"

static const QDateTime always = QDateTime::fromSecsSinceEpoch(0, Qt::UTC);

QDateTime FreeRewards::NextGem() {
  const auto account = Account();
  if (account->NakamaRewardRecords && account->NakamaRewardRecords->NextGemTime != 0)
    return QDateTime::fromSecsSinceEpoch(account->NakamaRewardRecords->NextGemTime, Qt::UTC);
  return account->NakamaSessionData ? account->NakamaSessionData->NextGemDate() : QDateTime();
}

QDateTime FreeRewards::NextDailyCoins() {
  const auto configuration = Configuration();
  const PeriodicRewardRecord* daily = configuration->PeriodicRewards.Find(PeriodicRewardType::Daily);
  if (!daily) return {};
  return daily->lastRecivedTime.isValid() ? daily->lastRecivedTime.addSecs(daily->timeSpan) : always;
}

QDateTime FreeRewards::NextFreeSpin() {
  const auto configuration = Configuration();
  const LuckyWheelData* wheel = configuration->luckyWheelDataDictionary.Find(LuckyWheelType::Free);
  if (!wheel) return {};
  return wheel->nextSpinTime.isValid() ? wheel->nextSpinTime : always;
}

bool FreeRewards::IsDue(const QDateTime& next) {
  return next.isValid() && Configuration()->HasPassed(next);
}
