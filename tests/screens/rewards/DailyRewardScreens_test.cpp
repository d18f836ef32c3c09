/*
 * Supplies the daily login popup and both kinds of advert popup to the shared ScreensTest. The
 * rewards are written into the configuration before the login popup is set up, so it has something
 * to show.
 */
#include "frame/adverts/AdType.h"
#include "model/GameConfigurationManager.h"
#include "screens/rewards/daily/Popup_Ad.h"
#include "screens/rewards/daily/Popup_DailyLoginReward.h"
#include "tests/screens/ScreensTest.h"

static Screen* OpenDailyRewards() {
  const auto configuration = Configuration();
  // Day 1 carries two rewards at once and day 7 a chest; the days between are left without an
  // entry.
  configuration->DailyLoginRewards = {{1, {{{{CurrencyType::Coin, 50}}, {{CurrencyType::Dice, 1}, 5}}}},
                                      {7, {.showChest = true}}};
  configuration->DaysActiveRewards = {{7, {}}, {14, {}}};
  auto* popup = ClientCoordinator::Instance().OpenPopup<Popup_DailyLoginReward>(false);
  // Day 3 and the 14th active day are both due, so each of the two rows has something to claim.
  popup->Setup({3, 14, true, true}, true);
  return popup;
}

INSTANTIATE_TEST_SUITE_P(DailyRewards, ScreensTest,
                         testing::Values(Opening{"DailyRewards", OpenDailyRewards},
                                         Popped<Popup_Ad>("AdvertForGem", AdType::Gem, Popup_Ad::Action()),
                                         Popped<Popup_Ad>("AdvertForCoins", AdType::DailyReward,
                                                          Popup_Ad::Action())),
                         OpeningName);
