/*
 * Gives the shared screen suite two ways to open the free rewards popup, as at home and as abroad,
 * with the account and configuration arranged so that rows of differing looks stand in it
 * together.
 */
#include "model/AccountManager.h"
#include "model/ClientState.h"
#include "model/GameConfigurationManager.h"
#include "screens/rewards/hub/Popup_PoorPeopleReward.h"
#include "screens/rewards/hub/SocialChannel.h"
#include "tests/screens/ScreensTest.h"

// With a row of each look.
static Screen* OpenHub(bool isAbroad) {
  ClientState::isVarezoduNabar = !isAbroad;
  const auto configuration = Configuration();
  configuration->PeriodicRewards[PeriodicRewardType::Daily];
  configuration->CustomRewards[CustomRewardType::InstagramFollowReward] = {{{CurrencyType::Coin, 300}}};
  SocialChannel::Of(PoorPeopleRewardType::Bale)->SetClaimed();
  auto* hub = ClientCoordinator::Instance().OpenPopup<Popup_PoorPeopleReward>(false);
  hub->Setup();
  // Nine steps of 0.01 s bring the clock 0.09 s on, so what Setup began has had its first frames.
  for (int frame = 0; frame < 9; ++frame) GameClock::Instance().Advance(0.01);
  // Set after the frames, so that nothing in them can change it back.
  hub->banner.scrolls = !isAbroad;
  return hub;
}

INSTANTIATE_TEST_SUITE_P(FreeRewards, ScreensTest,
                         testing::Values(Opening{"Hub", [] { return OpenHub(false); }},
                                         Opening{"HubAbroad", [] { return OpenHub(true); }}),
                         OpeningName);
