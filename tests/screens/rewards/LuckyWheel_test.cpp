/*
 * Plays the lucky wheel against the local server: free spins behind an advert, paid ones from the
 * wallet, and answers that fail, name nothing or come late. The fixture gives the free wheel three
 * rewards of its own; Open and OpenPaid bring up the panel, and SpinFree sets the answer before it
 * spins and waits out the advert. The board turns before the result is known, and the buttons can
 * come back before it stops, so the tests wait for the two separately and measure spins on the
 * game's clock.
 */
#include <gmock/gmock.h>

#include <QTest>

#include "frame/adverts/Popup_Advert.h"
#include "platform/AnalyticsFile.h"
#include "screens/rewards/hub/Popup_PoorPeopleReward.h"
#include "screens/rewards/reveal/Popup_Reward.h"
#include "screens/rewards/wheel/Panel_LuckyWheel.h"
#include "services/analytics/BIManager.h"
#include "tests/app/OnlineFixture.h"
#include "tests/services/audio/AskedSounds.h"

using enum CurrencyType;

struct LuckyWheel : OnlineFixture {
  static constexpr const char* spinning = "api/lucky_wheel/1/spin/";
  const std::shared_ptr<GameConfigurationManager> configuration = Configuration();
  AskedSounds sounds;
  Panel_LuckyWheel* panel = nullptr;

  LuckyWheel() {
    EXPECT_TRUE(Until([&] { return configuration->luckyWheelDataDictionary.Size() == 2; }));
    // The ids are out of order on purpose: a slot is found by its id, and its place follows this
    // list, so id 5 is the second slot.
    Wheel(LuckyWheelType::Free).bundleRewardDictionary = {
        {9, {Coin, 600}}, {5, {Gem, 250}}, {7, {Coin, 100}}};
  }
  LuckyWheelData& Wheel(LuckyWheelType type) { return configuration->luckyWheelDataDictionary[type]; }
  void Open() {
    panel = coordinator.OpenPanel<Panel_LuckyWheel>(false);
    panel->Setup();
    EXPECT_TRUE(Until([&] { return !panel->loading; }));
  }
  // The free spin is taken: it was shown a moment ago.
  void OpenPaid(int secondsUntilFree = 3723) {
    // The default of 3723 s is 1 h 2 min 3 s. The answer is repeated, so a further request still
    // finds the free spin ahead.
    const QString next = QString::number(Clock().UtcNow().addSecs(secondsUntilFree).toSecsSinceEpoch());
    server.Disturb(
        "api/player/lucky_wheel/",
        {.status = 200, .body = R"([{"lucky_wheel":1,"next_spin_time":)" + next + "}]", .times = 9});
    Open();
  }
  void SpinFree(const char* answer, int status = 200) {
    // The answer must be in place before the spin asks for it.
    server.Disturb(spinning, {.status = status, .body = answer});
    panel->SpinLuckyWheel();
    EXPECT_TRUE(
        Until([&] { return !panel->spinButtonEnabled && !panel->closeButton; }));  // the advert is over
  }
};

TEST_F(LuckyWheel, RestsOnWhatTheServerNamedAndIsReadyAgainAfterwards) {
  Open();
  EXPECT_TRUE(panel->freeLabel);
  QStringList icons;
  for (int i = 0; i < panel->items.size(); ++i)
    icons += panel->items.at(i)->rewardTypeImage.value().fileName().section('.', 0, 0);
  EXPECT_EQ(icons.join(' '), "Coin_06 Gem_03 Coin_01");
  panel->SpinLuckyWheel();
  panel->SpinLuckyWheel();
  // Set after the touch but before any time passes, so it is there when the request is served.
  server.Disturb(spinning, {.status = 200, .body = R"({"reward":{"id":5}})"});
  ASSERT_TRUE(Shown<Popup_Advert>());
  EXPECT_TRUE(Until([&] { return panel->spinning.value(); }));
  EXPECT_FALSE(Shown<Popup_Advert>()) << "one advert, one spin";
  const double start = Clock().Now();
  ASSERT_TRUE(Until([&] { return sounds.contains("SPIN-OVER"); }));
  // A spin takes 1.8 s and a whole number of loops of 0.9 s; with four loops that is 5.4 s.
  EXPECT_NEAR(Clock().Now() - start, 1.8 + 4 * 0.9, 0.05);
  ASSERT_TRUE(Until([&] { return panel->wheelBoard.landed.value(); }));
  // Three full turns less the place of the slot: id 5 has index 1, and 1080 - 1 * 45 = 1035
  // degrees.
  EXPECT_NEAR(panel->wheelBoard.rotation, 1080 - 45, 0.01);
  ASSERT_TRUE(Until([&] { return Shown<Popup_Reward>(); }));
  EXPECT_EQ(Shown<Popup_Reward>()->chestItems.trigger.value(), "SpawnChestOneReward");
  // Emptied, so that the count below holds only what follows the closing of the reward.
  server.seen.clear();
  coordinator.BackKey();  // however the popup goes
  // Once the reward is gone, the board is back at its start and the wheel's state is asked for
  // once more before the button returns.
  EXPECT_EQ(panel->wheelBoard.rotation, 0);
  EXPECT_TRUE(Until([&] { return panel->spinButtonEnabled.value(); }));
  EXPECT_EQ(server.CountSeen("api/player/lucky_wheel/"), 1);
  EXPECT_EQ(panel->items.size(), 3);
}

TEST_F(LuckyWheel, GivesUpWhereNothingCanBeShown) {
  Open();
  // Without a reward the board gives up after 11 loops, 1.8 + 9.9 = 11.7 s. An answer with an
  // unknown id still ends the spin in the usual four, 5.4 s, but shows nothing.
  const struct {
    const char* answer;
    int status;
    double loops;
  } cases[] = {{R"({"reward":null})", 200, 11}, {R"({"reward":{"id":99}})", 200, 4}, {"", 500, 11}};
  for (const auto& [answer, status, loops] : cases) {
    // The same panel is used again, so each case also shows that the one before left the wheel
    // usable.
    SpinFree(answer, status);
    const double start = Clock().Now();
    ASSERT_TRUE(Until([&] { return !panel->spinning; }, 60));
    EXPECT_NEAR(Clock().Now() - start, 1.8 + loops * 0.9, 0.05) << answer;
    EXPECT_TRUE(panel->closeButton);
    EXPECT_TRUE(Until([&] { return panel->spinButtonEnabled.value(); }));
    EXPECT_FALSE(Shown<Popup_Reward>());
  }
}

TEST_F(LuckyWheel, ASpinThatFailedFreesTheButtonsWhileTheBoardStillTurns) {
  Open();
  SpinFree("", 500);
  ASSERT_TRUE(Until([&] { return panel->spinButtonEnabled.value(); }));
  EXPECT_TRUE(panel->spinning);
  Pass(4);
  // Cleared, so that the SPIN-OVER awaited below belongs to the second spin.
  sounds.clear();
  SpinFree(R"({"reward":{"id":9}})");
  // The new spin is timed from here and takes its full 5.4 s, although the board was still turning
  // from the failed one.
  const double start = Clock().Now();
  ASSERT_TRUE(Until([&] { return sounds.contains("SPIN-OVER"); }));
  EXPECT_NEAR(Clock().Now() - start, 1.8 + 4 * 0.9, 0.05);
}

// What an earlier spin brings late is reported, and in the wallet.
TEST_F(LuckyWheel, ALateAnswerDoesntSteerTheNextSpin) {
  const auto analytics = std::make_shared<AnalyticsFile>();
  ServiceLocator::Replace<BIManager>(std::make_shared<BIManager>(Market::Bazaar, false, analytics));
  Open();
  // Held back so long that the board gives up before the answer comes.
  server.Disturb(spinning, {.status = 200, .body = R"({"reward":{"id":5}})", .delay = 5000});
  panel->SpinLuckyWheel();
  ASSERT_TRUE(Until([&] { return panel->spinning.value(); }));
  ASSERT_TRUE(Until([&] { return !panel->spinning && panel->spinButtonEnabled; }));
  // This spin wins nothing, so a reward popup could only come from the late answer.
  SpinFree(R"({"reward":null})");
  ASSERT_TRUE(panel->spinning);
  const auto isReported = [&] { return !analytics->sent.filter("LuckyWheel:Spin:Free:Gem_250").isEmpty(); };
  // The first answer must still be on its way here, or it would not arrive during the second spin.
  ASSERT_FALSE(isReported());
  ASSERT_TRUE(QTest::qWaitFor(isReported, 30000));  // the board stands still meanwhile
  ASSERT_TRUE(Until([&] { return !panel->spinning; }));
  EXPECT_FALSE(Shown<Popup_Reward>());
}

TEST_F(LuckyWheel, ThePaidSpinCostsATokenBeforeCoins) {
  const auto wallet = Account()->wallet;
  wallet->SetCurrency(TokenLuckywheel, 1);
  const auto analytics = std::make_shared<AnalyticsFile>();
  ServiceLocator::Replace<BIManager>(std::make_shared<BIManager>(Market::Bazaar, false, analytics));
  OpenPaid();
  EXPECT_TRUE(panel->timerShown);
  EXPECT_TRUE(panel->secondaryLabel);
  // A paid spin needs no advert: the board turns as soon as the call returns.
  panel->SpinLuckyWheel();
  EXPECT_TRUE(panel->spinning);
  // The token is taken off at the start of the spin, not when the answer comes. The digit is a
  // Persian zero.
  EXPECT_EQ(panel->tokenAmount.value(), "۰");
  EXPECT_TRUE(Until([&] { return analytics->sent.filter("LuckyWheel:Spin:Token:").size() == 1; }))
      << "the last token is a token, not coins";
}

TEST_F(LuckyWheel, AFailedSpinGivesItsTokenBack) {
  // The token is put in both the server's wallet and the game's, so the two agree if the wallet is
  // fetched again after the failure.
  server.backend().accounts.Numbered(Account()->Id().toInt())->wallet["TokenLuckywheel"] = 1;
  Account()->wallet->SetCurrency(TokenLuckywheel, 1);
  OpenPaid();
  // The paid wheel is number 2 in the address, the free one number 1.
  server.Disturb("api/lucky_wheel/2/spin/", {.status = 500});
  panel->SpinLuckyWheel();
  EXPECT_EQ(panel->tokenAmount.value(), "۰");
  ASSERT_TRUE(Until([&] { return panel->spinButtonEnabled.value(); }));
  // The token is back as soon as the failure is known, while the board still turns.
  EXPECT_TRUE(panel->spinning);
  EXPECT_EQ(panel->tokenAmount.value(), "۱");
}

TEST_F(LuckyWheel, ItsSlotsStayWhenTheFreeSpinComesDuringAnother) {
  // The game's clock and the server's time are set to one moment, so the 3 s below run without an
  // offset.
  Clock().SetUtcNow(QDateTime::currentDateTimeUtc());
  configuration->SetServerTime(Clock().UtcNow().toSecsSinceEpoch());
  OpenPaid(3);
  panel->SpinLuckyWheel();
  // The free spin falls due after 3 s, in the middle of the paid one. If the panel changed wheels
  // now, the three slots of the free wheel would replace the eight.
  Pass(5);
  EXPECT_TRUE(panel->spinning);
  EXPECT_EQ(panel->items.size(), 8);
}

TEST_F(LuckyWheel, IsSilentOnceItHasClosed) {
  Open();
  SpinFree("", 500);
  // The loop has to be heard first, or the silence after Close would mean nothing.
  ASSERT_TRUE(Until([] { return AudioManager::Instance().IsSoundPlaying("SPIN-LOOP"); }));
  panel->Close();
  EXPECT_FALSE(AudioManager::Instance().IsSoundPlaying("SPIN-LOOP"));
}

TEST_F(LuckyWheel, CantBeSpunWithoutAPrice) {
  Wheel(LuckyWheelType::Paid).cost.reset();
  OpenPaid();
  EXPECT_FALSE(panel->spinButtonEnabled);
  // A price in tokens alone, with no coins to fall back on.
  Wheel(LuckyWheelType::Paid).cost = Cost{"1", {{TokenLuckywheel, 3}}};
  OpenPaid();
  EXPECT_FALSE(panel->spinButtonEnabled) << "nobody has so many tokens";
}

TEST_F(LuckyWheel, WhoLacksCoinsIsLedToTheShop) {
  // 1 << 30 is 1073741824 coins, far more than the player is meant to have.
  Wheel(LuckyWheelType::Paid).cost = Cost{"1", {{Coin, 1 << 30}}};
  OpenPaid();
  panel->SpinLuckyWheel();
  ASSERT_TRUE(AtHome());
  EXPECT_EQ(coordinator.PanelAtDepth<Panel_Main>(1)->tabManager.currentIndex, Panel_Main::ShopTab);
}

TEST_F(LuckyWheel, LeadsHomeToTheFreeRewards) {
  // This also removes the three slots from the fixture, so the eight found below have come from
  // the server.
  configuration->luckyWheelDataDictionary.Clear();
  Open();
  EXPECT_EQ(panel->items.size(), 8) << "missing wheels are asked for";
  panel->Close();
  EXPECT_TRUE(AtHome());
  EXPECT_TRUE(Shown<Popup_PoorPeopleReward>());
}

TEST_F(LuckyWheel, TheBackKeyLeadsOutOfItButNotOutOfASpin) {
  Open();
  // Without a reward the spin lasts 11 loops, so the back key falls in the middle of it.
  SpinFree(R"({"reward":null})");
  coordinator.BackKey();
  ASSERT_TRUE(coordinator.PanelIsUp<Panel_LuckyWheel>());
  ASSERT_TRUE(Until([&] { return !panel->spinning; }));
  coordinator.BackKey();
  EXPECT_TRUE(AtHome());
}
