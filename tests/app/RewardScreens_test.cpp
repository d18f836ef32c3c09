/*
 * Opens the reward and chest popups at chosen stages for the shared screen test. OpenChest fills a
 * popup with coins and a board, lets 2.1 s pass and then taps it as often as asked: no tap leaves
 * Popup_Reward at its first card, four take it to the summary.
 */
#include "screens/rewards/reveal/Popup_Chest.h"
#include "screens/rewards/reveal/Popup_Reward.h"
#include "tests/app/ScreensTest.h"

using Rewards = QList<BasicReward>;

// With a card on screen, and with all of them together.
template <class T>
static Screen* OpenChest(int touches) {
  auto* chest = ClientCoordinator::Instance().OpenPopup<T>(false);
  chest->Setup(Rewards{{{CurrencyType::Coin, 5}}, {{CurrencyType::Board, 1}, 2}}, {});
  GameClock::Instance().Advance(2.1);
  for (int i = 0; i < touches; ++i) chest->DoBasedState();
  return chest;
}

INSTANTIATE_TEST_SUITE_P(Rewards, ScreensTest,
                         testing::Values(Opening{"Reward", [] { return OpenChest<Popup_Reward>(0); }},
                                         Opening{"RewardSummary", [] { return OpenChest<Popup_Reward>(4); }},
                                         Opening{"Chest", [] { return OpenChest<Popup_Chest>(2); }}),
                         OpeningName);
