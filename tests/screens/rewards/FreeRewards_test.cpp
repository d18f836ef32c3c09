/*
 * Drives the free rewards popup against the local test server: which rows it lists and in what
 * order, when its three timed entries can be taken, and what a claim does when it succeeds, fails
 * or outlives the popup. The fixture first waits for the configuration; a test then changes the
 * account, the configuration or the server's answers, mostly before Open, because the popup is set
 * up from them. Claims are followed through loadingObject or the popup that comes up, and repeated
 * touches by counting the requests the server has seen.
 */
#include "frame/popups/Popup_SmoothMessage.h"
#include "localserver/backend/News.h"
#include "model/ClientState.h"
#include "screens/rewards/codes/Popup_GiftCode.h"
#include "screens/rewards/hub/Popup_PoorPeopleReward.h"
#include "screens/rewards/hub/SocialChannel.h"
#include "screens/rewards/reveal/Popup_Reward.h"
#include "services/files/ProductPlacement.h"
#include "services/texts/Localization.h"
#include "tests/app/OnlineFixture.h"

using enum PoorPeopleRewardType;

struct FreeRewardsHub : OnlineFixture {
  static constexpr const char* claiming = "v2/rpc/claim_nakama_reward";
  const std::shared_ptr<AccountManager> account = Account();
  std::shared_ptr<GameConfigurationManager> configuration = Configuration();
  Popup_PoorPeopleReward* hub = nullptr;

  FreeRewardsHub() {
    // The lists come asynchronously, and the tests write into their entries, so they have to be
    // there first.
    EXPECT_TRUE(Until([&] {
      return !configuration->PeriodicRewards.IsEmpty() && configuration->luckyWheelDataDictionary.Size() == 2;
    }));
    configuration->CashRewardData.reset();
    // Tests write NextGemTime through this optional, which needs a value even if the account has
    // brought no records.
    if (!account->NakamaRewardRecords) account->NakamaRewardRecords.emplace();
  }
  // The same game as another store or region has it.
  void Become(Market market, ProductionEnvironment environment) {
    // A copy, so the new market doesn't show in the configuration that was in use before.
    const auto build = std::make_shared<GameConfig>(*configuration->gameConfig);
    build->market = market;
    build->productionEnvironment = environment;
    const auto other = std::make_shared<GameConfigurationManager>(build);
    // Only the RewardLists part is assigned: the lists already received come along, while the new
    // market and environment stay.
    static_cast<RewardLists&>(*other) = *configuration;
    ServiceLocator::Replace<GameConfigurationManager>(other);
    configuration = other;
  }
  void Open() {
    // An earlier hub is closed first, so a second Open in one test builds its rows anew from the
    // present state.
    coordinator.CloseAllPopup();
    hub = coordinator.OpenPopup<Popup_PoorPeopleReward>(false);
    hub->Setup();
    Pass(0.2);
  }
  // Null if there is no such row. Callers use the result unchecked, so they may ask only for rows
  // that must be there.
  PoorPeopleOneTimeItemPresenter* Row(PoorPeopleRewardType kind) {
    for (int i = 0; i < hub->oneTime.size(); ++i)
      if (hub->oneTime.at(i)->kind == kind) return hub->oneTime.at(i);
    return nullptr;
  }
  QString Rows() {
    QStringList kinds;
    for (int i = 0; i < hub->oneTime.size(); ++i) kinds += EnumName(hub->oneTime.at(i)->kind);
    return kinds.join(' ');
  }
  // The timed entries are told apart by their position alone: 0 is coins, 1 the wheel, 2 the gem.
  PoorPeopleTimeBasedItemPresenter& Coins() { return *hub->timeBased.at(0); }
  PoorPeopleTimeBasedItemPresenter& Wheel() { return *hub->timeBased.at(1); }
  PoorPeopleTimeBasedItemPresenter& Gem() { return *hub->timeBased.at(2); }
};

TEST_F(FreeRewardsHub, WhatWasTakenClosesTheList) {
  // Unclaimed, Bale stands before Rubika; claimed, it moves behind it to the end.
  SocialChannel::Of(Bale)->SetClaimed();
  Open();
  EXPECT_EQ(Rows(), "Instagram Reffered GiftCode DailyLoginReward LinkAccount Rubika Bale");
  // On another device.
  server.backend().accounts.Numbered(account->Id().toInt())->claimed["Instagram"] = 1;
  // The game doesn't know of that claim yet, so the touch still sends a request. The answer puts
  // the row last and brings a message, not a reward.
  Row(Instagram)->Click();
  ASSERT_TRUE(Until([&] { return !hub->loadingObject; }));
  EXPECT_EQ(Rows(), "Reffered GiftCode DailyLoginReward LinkAccount Rubika Bale Instagram");
  EXPECT_TRUE(Shown<Popup_SmoothMessage>());
  // The row now counts as claimed, so this touch sends nothing and the count stays at 1.
  Row(Instagram)->Click();
  EXPECT_EQ(server.CountSeen(claiming), 1);
}

TEST_F(FreeRewardsHub, AFollowerIsRewardedThoughItHasClosed) {
  const qint64 coins = account->wallet->GetCurrency(CurrencyType::Coin);
  Open();
  Row(Rubika)->Click();
  // This touch and the one on Bale come while the first claim is running, and neither may send a
  // request of its own.
  Row(Rubika)->Click();
  Row(Bale)->Click();
  coordinator.CloseAllPopup();
  EXPECT_TRUE(Until([&] { return Shown<Popup_Reward>(); }));
  EXPECT_EQ(server.CountSeen(claiming), 1);
  EXPECT_TRUE(SocialChannel::Of(Rubika)->IsClaimed());
  EXPECT_TRUE(Until([&] { return account->wallet->GetCurrency(CurrencyType::Coin) == coins + 300; }))
      << "the card counts up to what the wallet holds";

  Open();
  // With the connection cut, loading has to end all the same, and the row must not pass for
  // claimed.
  server.Disturb(claiming, {.cut = true});
  Row(Bale)->Click();
  EXPECT_TRUE(Until([&] { return !hub->loadingObject; }));
  EXPECT_FALSE(Row(Bale)->claimed);
}

TEST_F(FreeRewardsHub, ChannelsBelongToTheHomeRegion) {
  // The two conditions are checked one after the other: the foreign build alone drops Instagram,
  // Bale and Rubika, and with isVarezoduNabar false LinkAccount goes too.
  Become(Market::Googleplay, ProductionEnvironment::ForeignProduction);
  Open();
  EXPECT_EQ(Rows(), "Reffered GiftCode DailyLoginReward LinkAccount");
  ClientState::isVarezoduNabar = false;
  Open();
  EXPECT_EQ(Rows(), "Reffered GiftCode DailyLoginReward");
  EXPECT_TRUE(hub->rewardsBanner);
}

TEST_F(FreeRewardsHub, EachNicheHasAClockOfItsOwn) {
  Localization::Instance().Select(0);
  // Going through whole seconds drops the milliseconds, which would otherwise shift the short
  // countdowns below.
  const QDateTime now = QDateTime::fromSecsSinceEpoch(QDateTime::currentSecsSinceEpoch(), Qt::UTC);
  Clock().SetUtcNow(now);
  configuration->SetServerTime(now.toSecsSinceEpoch());
  PeriodicRewardRecord& daily = configuration->PeriodicRewards[PeriodicRewardType::Daily];
  // The wait ends timeSpan after the last receipt, so this leaves exactly 3 s.
  daily.lastRecivedTime = now.addSecs(3 - daily.timeSpan);
  // The wheel's state can't be fetched, so the server's times don't replace those set here.
  server.Disturb("api/player/lucky_wheel/", {.status = 500, .times = 9});
  configuration->luckyWheelDataDictionary[LuckyWheelType::Free].nextSpinTime = now.addSecs(2);
  LuckyWheelData& paid = configuration->luckyWheelDataDictionary[LuckyWheelType::Paid];
  paid.cost = Cost{"1", {{CurrencyType::Coin, 1}, {CurrencyType::TokenLuckywheel, 1}}};
  // Without a token the paid spin doesn't light the wheel, which leaves the 2 s until the free one
  // to decide.
  account->wallet->SetCurrency(CurrencyType::TokenLuckywheel, 0);
  // 25 h 3 min 4 s, or 90184 s. The text leaves out the full day and begins with 01:03; the
  // seconds are not compared, as they have already moved on.
  account->NakamaRewardRecords->NextGemTime = now.addSecs((25 * 60 + 3) * 60 + 4).toSecsSinceEpoch();
  Open();
  EXPECT_EQ(Gem().timertext.value().left(5), "01:03");
  EXPECT_FALSE(Coins().lit || Wheel().lit || Gem().lit);
  // Long enough for both the wheel's 2 s and the coins' 3 s to run out.
  Pass(4);
  EXPECT_TRUE(Wheel().ready);
  EXPECT_TRUE(Coins().lit && !Coins().ready) << "they are to be had the next time";
  Coins().Click();
  EXPECT_TRUE(Shown<Popup_SmoothMessage>());

  // With the free spin a day away, only the paid one can make the wheel ready, first through the
  // token and then, without a cost, not at all.
  configuration->luckyWheelDataDictionary[LuckyWheelType::Free].nextSpinTime = now.addDays(1);
  account->wallet->SetCurrency(CurrencyType::TokenLuckywheel, 1);
  Open();
  EXPECT_TRUE(Coins().ready);
  EXPECT_TRUE(Wheel().ready) << "a token pays for it";
  paid.cost.reset();
  Open();
  EXPECT_FALSE(Wheel().ready);
}

TEST_F(FreeRewardsHub, WhereThereAreNoAdvertsItClaimsByItself) {
  static constexpr const char* obtaining = "api/player/periodic_reward_obtain/";
  Become(Market::PGB, configuration->productionEnvironment);
  // One second after the epoch is long past, so the gem is ready.
  account->NakamaRewardRecords->NextGemTime = 1;
  Open();
  ASSERT_TRUE(Coins().ready && Gem().ready);
  // Only the server knows that the gem was just taken: the hub still offers it, and the touch ends
  // in a message.
  server.backend().accounts.Numbered(account->Id().toInt())->claimed["advert"] =
      Clock().UtcNow().toSecsSinceEpoch();
  Gem().Click();
  EXPECT_TRUE(Until([&] { return Shown<Popup_SmoothMessage>(); }));
  // The message has to be gone and the hub on top again before the next touches.
  EXPECT_TRUE(Until([&] { return Shown<Popup>() == hub; }));

  server.Disturb(obtaining, {.status = 500});
  Coins().Click();
  ASSERT_TRUE(Until([&] { return !hub->loadingObject; }));
  // Becomes null when the hub is deleted, which shows that the hub went as the reward came.
  const QPointer closing(hub);
  Coins().Click();
  Coins().Click();
  EXPECT_TRUE(Until([&] { return Shown<Popup_Reward>() && !closing; }));
  // One request failed and one succeeded; the second of the two quick touches added none.
  EXPECT_EQ(server.CountSeen(obtaining), 2);
}

TEST_F(FreeRewardsHub, WhoeverTurnsTheBannerHasTimeToLook) {
  JsonObject campaign;
  for (const auto& [key, value] : server::News::Sponsor("http://127.0.0.1:1").Members())
    campaign[key] = value;
  campaign["popup_poor_people_banner_url"] = "http://127.0.0.1:1/banner";
  configuration->ProductPlacement = std::make_shared<ProductPlacement>(campaign);
  Open();
  // Time adds up from call to call, so each expectation starts where the one before it ended.
  const auto pageAfter = [&](double seconds) {
    Pass(seconds);
    return hub->bannerScroll.page.value();
  };
  // Open has used 0.2 s, so this is 5.0 s after the start, and the next check 7.2 s.
  EXPECT_EQ(pageAfter(4.8), 0);
  EXPECT_EQ(pageAfter(2.2), 1);
  // Turning by hand starts a new and longer wait: the page still stands after 5 s and has moved on
  // by 10.2 s.
  hub->bannerScroll.OnPageChange(0);
  EXPECT_EQ(pageAfter(5), 0);
  EXPECT_EQ(pageAfter(5.2), 1);
}

TEST_F(FreeRewardsHub, StandsWhileNothingIsKnownAndClosesOnce) {
  // Everything the rows and timers could be filled from is taken away before Setup. Of the rows,
  // only DailyLoginReward disappears.
  account->NakamaPersistentData.reset();
  account->NakamaRewardRecords.reset();
  account->NakamaSessionData.reset();
  configuration->CustomRewards.Clear();
  configuration->PeriodicRewards.Clear();
  configuration->luckyWheelDataDictionary.Clear();
  Open();
  EXPECT_EQ(Rows(), "Instagram Reffered GiftCode LinkAccount Bale Rubika");
  EXPECT_FALSE(Coins().lit || Gem().lit);
  hub->Close();
  EXPECT_TRUE(AtHome());
  coordinator.OpenPopup<Popup_GiftCode>(true)->Setup({});
  // Closing the same hub again must not take away the popup that has come up since.
  hub->Close();
  EXPECT_TRUE(Shown<Popup_GiftCode>());
}
