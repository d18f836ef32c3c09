/*
 * Opens the reward and lucky wheel screens in fixed states and hands them to the parameterised
 * ScreensTest suite. OpenChest and OpenWheel build a screen, fill it and return it; each Opening
 * pairs such a function with the name its test gets through OpeningName.
 */
#include "screens/rewards/path/Popup_LevelUp.h"
#include "screens/rewards/path/Popup_Progression.h"
#include "screens/rewards/reveal/Popup_Chest.h"
#include "screens/rewards/reveal/Popup_Reward.h"
#include "screens/rewards/wheel/Panel_LuckyWheel.h"
#include "tests/screens/ScreensTest.h"

using Rewards = QList<BasicReward>;

// With a card on screen, and with all of them together.
template <class T>
static Screen* OpenChest(int touches) {
  auto* chest = ClientCoordinator::Instance().OpenPopup<T>(false);
  chest->Setup(Rewards{{{CurrencyType::Coin, 5}}, {{CurrencyType::Board, 1}, 2}}, {});
  // The clock moves on 2.1 seconds before the first touch, so the touches reach a popup that is
  // already under way.
  GameClock::Instance().Advance(2.1);
  for (int i = 0; i < touches; ++i) chest->DoBasedState();
  return chest;
}

static Screen* OpenWheel() {
  auto* panel = ClientCoordinator::Instance().OpenPanel<Panel_LuckyWheel>(false);
  panel->Setup();
  // Appended after Setup, so the wheel has an item to show whatever the configuration holds.
  panel->items.Append(new LuckyWheelItemPresenter({CurrencyType::Coin, 50}));
  return panel;
}

INSTANTIATE_TEST_SUITE_P(Rewards, ScreensTest,
                         testing::Values(Opening{"Reward", [] { return OpenChest<Popup_Reward>(0); }},
                                         Opening{"RewardSummary", [] { return OpenChest<Popup_Reward>(4); }},
                                         Opening{"Chest", [] { return OpenChest<Popup_Chest>(2); }},
                                         Opening{"Wheel", OpenWheel}, Popped<Popup_LevelUp>("LevelUp"),
                                         Popped<Popup_Progression>("LevelPath")),
                         OpeningName);
