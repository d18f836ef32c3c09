#include "model/FreeRewards.h"

#include "model/AccountManager.h"
#include "model/GameConfigurationManager.h"
#include "platform/GameClock.h"

static const QDateTime always = QDateTime::fromSecsSinceEpoch(0, Qt::UTC);

QDateTime FreeRewards::OnThisClock(const QDateTime& moment) {
  return moment.addMSecs(Configuration()->GetCurrentServerTimeUtc().msecsTo(Clock().UtcNow()));
}

QDateTime FreeRewards::NextGem() {
  const auto account = Account();
  if (account->NakamaRewardRecords && account->NakamaRewardRecords->NextGemTime != 0)
    return OnThisClock(QDateTime::fromSecsSinceEpoch(account->NakamaRewardRecords->NextGemTime, Qt::UTC));
  return account->NakamaSessionData ? OnThisClock(account->NakamaSessionData->NextGemDate()) : QDateTime();
}

QDateTime FreeRewards::NextDailyCoins() {
  const auto configuration = Configuration();
  const PeriodicRewardRecord* daily = configuration->PeriodicRewards.Find(PeriodicRewardType::Daily);
  if (!daily) return {};
  return daily->lastRecivedTime.isValid() ? OnThisClock(daily->lastRecivedTime.addSecs(daily->timeSpan))
                                          : always;
}

QDateTime FreeRewards::NextFreeSpin() {
  const auto configuration = Configuration();
  const LuckyWheelData* wheel = configuration->luckyWheelDataDictionary.Find(LuckyWheelType::Free);
  if (!wheel) return {};
  return wheel->nextSpinTime.isValid() ? OnThisClock(wheel->nextSpinTime) : always;
}

bool FreeRewards::IsDue(const QDateTime& next) {
  return next.isValid() && next <= Clock().UtcNow();
}
