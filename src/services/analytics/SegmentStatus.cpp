/*
 * Sends the player's level and the numbers of his possessions as a design event, limited by a
 * stored time, and the segment dimension at every call. What is stored is the earliest time for
 * the next report, not the time of the last one.
 */
#include "services/analytics/SegmentStatus.h"

#include "model/AccountManager.h"
#include "platform/GameClock.h"
#include "platform/Settings.h"
#include "services/analytics/BIManager.h"

static constexpr qint64 day = 86400;  // seconds

void SendSegmentStatus() {
  const auto account = Account();
  const auto analytics = Analytics();
  const User& user = *account->userModel;
  const qint64 now = Clock().UtcNow().toSecsSinceEpoch();
  // A report at second 1000000 stores 1086400; a call at 1086399 skips the block and one at
  // 1086400 sends again.
  if (KeyValueStore::Instance().Get(Settings::SegmentUpdate) <= now) {
    GlobalLogger::Log("Segment Status Sent!");
    analytics->GameAnalyticsDesign("Segmentation", QString::number(user.level),
                                   QString::number(user.avatars.size()), QString::number(user.pieces.size()),
                                   QString::number(user.dices.size()));
    KeyValueStore::Instance().Set(Settings::SegmentUpdate, now + day);
    KeyValueStore::Instance().Save();
  }
  analytics->SetCustomDimension02(account->wallet->GetCurrency(CurrencyType::Coin),
                                  account->wallet->GetCurrency(CurrencyType::Gem),
                                  account->statisticsData.winPercentage);
}
