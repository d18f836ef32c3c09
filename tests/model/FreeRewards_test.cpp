#include "model/FreeRewards.h"

#include <gtest/gtest.h>

#include "model/AccountManager.h"
#include "model/GameConfigurationManager.h"
#include "platform/GameClock.h"

using FreeRewards::IsDue;

TEST(FreeRewards, ComeBackWhileTheGameStaysOpenWhateverTheZone) {
  ServiceLocator::Clear();
  ServiceLocator::Init();
  const auto account = std::make_shared<AccountManager>();
  const auto configuration = std::make_shared<GameConfigurationManager>(std::make_shared<GameConfig>());
  ServiceLocator::Register(account);
  ServiceLocator::Register(configuration);
  const QDateTime now = QDateTime::fromSecsSinceEpoch(1700000000, Qt::UTC);
  Clock().SetUtcNow(now);
  for (const QDateTime& unknown :
       {FreeRewards::NextGem(), FreeRewards::NextDailyCoins(), FreeRewards::NextFreeSpin()})
    EXPECT_FALSE(unknown.isValid() || IsDue(unknown));

  auto& daily = configuration->PeriodicRewards[PeriodicRewardType::Daily];
  daily.timeSpan = 3600;
  auto& wheel = configuration->luckyWheelDataDictionary[LuckyWheelType::Free];
  EXPECT_TRUE(IsDue(FreeRewards::NextDailyCoins()));  // never claimed
  EXPECT_TRUE(IsDue(FreeRewards::NextFreeSpin()));

  daily.readyToClaim = false;  // as the last answer had it
  daily.lastRecivedTime = now.toOffsetFromUtc(12600);
  wheel.nextSpinTime = now.addSecs(3600).toLocalTime();
  account->NakamaSessionData.emplace(now.addSecs(-1));
  EXPECT_TRUE(IsDue(FreeRewards::NextGem()));
  account->NakamaRewardRecords.emplace().NextGemTime = 1700003600;  // knows it better
  const auto due = [] {
    return IsDue(FreeRewards::NextGem()) + IsDue(FreeRewards::NextDailyCoins()) +
           IsDue(FreeRewards::NextFreeSpin());
  };
  EXPECT_EQ(due(), 0);
  Clock().SetUtcNow(now.addSecs(3600));
  EXPECT_EQ(due(), 3);
  configuration->SetServerTime(now.toSecsSinceEpoch());
  EXPECT_EQ(due(), 0) << "the device's clock is an hour fast";
  ServiceLocator::Clear();
}
