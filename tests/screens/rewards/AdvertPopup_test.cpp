/*
 * Follows the popup that offers a gem or the day's coins for watching an advert, from its opening
 * to the reward. The tests open it for one of the two kinds, press its button, let the advert run
 * for some seconds and close it. They then look at which popups are left and at the counter raised
 * by the popup's callback. The cases differ in what gets in the way: the time, an early end, a
 * refusal, a reset or a lack of adverts.
 */
#include "frame/adverts/AdType.h"
#include "frame/adverts/Popup_Advert.h"
#include "frame/popups/Popup_Message.h"
#include "model/GameConfigurationManager.h"
#include "screens/rewards/daily/Popup_Ad.h"
#include "screens/rewards/reveal/Popup_Reward.h"
#include "services/texts/Localization.h"
#include "tests/app/OnlineFixture.h"

struct AdvertPopup : OnlineFixture {
  static constexpr const char* dailyClaim = "api/player/periodic_reward_obtain/";
  int done = 0;

  // The daily entry has to arrive first, since the popup and the tests read it. A next gem time of
  // 1, a second after the epoch, makes the gem due from the start.
  AdvertPopup() {
    EXPECT_TRUE(Until([] { return Configuration()->PeriodicRewards.Contains(PeriodicRewardType::Daily); }));
    Account()->NakamaRewardRecords.emplace().NextGemTime = 1;
  }
  // The QPointer turns null when the popup is deleted, which is how the tests notice that it has
  // gone.
  QPointer<Popup_Ad> Open(AdType type) {
    auto* popup = coordinator.OpenPopup<Popup_Ad>(true);
    popup->Setup(type, [this] { ++done; });
    return popup;
  }
  // The advert is closed only if it is still up after the given time, as it may have ended by
  // itself.
  void Watch(double seconds) {
    ASSERT_TRUE(Until([&] { return Shown<Popup_Advert>(); }));
    Pass(seconds);
    if (auto* advert = Shown<Popup_Advert>()) advert->Close();
  }
};

TEST_F(AdvertPopup, BeforeItsTimeItCountsDownAndPlaysNoAdvert) {
  Localization::Instance().Select(0);
  Clock().SetUtcNow(Clock().UtcNow());
  const QDateTime now = Configuration()->GetCurrentServerTimeUtc();
  // An hour and six seconds leave room for a little time to pass while the hours still read "01".
  // Coins received just now are due in a day, which reads "23" as soon as the countdown has begun.
  Account()->NakamaRewardRecords->NextGemTime = now.toSecsSinceEpoch() + 3606;
  Configuration()->PeriodicRewards[PeriodicRewardType::Daily].lastRecivedTime = now;
  for (const AdType type : {AdType::Gem, AdType::DailyReward}) {
    const auto popup = Open(type);
    EXPECT_FALSE(popup->ready);
    EXPECT_EQ(popup->timerText.value().left(2), type == AdType::Gem ? "01" : "23");
    server.Disturb("v2/rpc/get_time", {.status = 500});
    popup->AdsButton();
    EXPECT_TRUE(Until([&] { return !popup; }));
    EXPECT_FALSE(Shown<Popup_Advert>());
  }
  // The callback runs for both popups, although neither played an advert.
  EXPECT_EQ(done, 2);
}

TEST_F(AdvertPopup, AGemIsWonAfterThePopupHasGone) {
  const auto popup = Open(AdType::Gem);
  ASSERT_TRUE(popup->ready);
  popup->AdsButton();
  // The second press must not line up another advert; that would show once the reward is closed
  // with the back key below.
  popup->AdsButton();
  Watch(5);
  EXPECT_FALSE(popup);
  ASSERT_TRUE(Until([&] { return Shown<Popup_Reward>(); }));
  EXPECT_GT(Account()->NakamaRewardRecords->NextGemTime, Clock().UtcNow().toSecsSinceEpoch());
  coordinator.BackKey();
  EXPECT_FALSE(Shown<Popup_Advert>()) << "one press, one advert";
}

TEST_F(AdvertPopup, AResetEndsTheAdvertAndNothingElse) {
  Open(AdType::Gem)->AdsButton();
  ASSERT_TRUE(Until([&] { return Shown<Popup_Advert>(); }));
  coordinator.ResetServicesAndReloadGame();
  EXPECT_TRUE(Until([&] { return AtHome(); }));
}

TEST_F(AdvertPopup, TheDaysCoinsCanBeTriedForAgain) {
  const auto popup = Open(AdType::DailyReward);
  ASSERT_TRUE(popup->ready);
  popup->AdsButton();
  EXPECT_TRUE(popup->loadingObject);
  // Two seconds are too short to earn the coins, whereas the five used below are enough. The
  // loading mark has to end, or the button would stay blocked.
  Watch(2);
  EXPECT_TRUE(Until([&] { return !popup->loadingObject; })) << "closed early";
  server.Disturb(dailyClaim, {.status = 500});
  popup->AdsButton();
  Watch(5);
  EXPECT_TRUE(Until([&] { return !popup->loadingObject; })) << "refused";
  EXPECT_EQ(done, 0);
  popup->AdsButton();
  Watch(5);
  EXPECT_TRUE(Until([&] { return !popup; }));
  EXPECT_TRUE(Shown<Popup_Reward>());
  EXPECT_EQ(done, 1);
  // The claim has used up the day's coins, so a popup opened right after it has to count down
  // again.
  EXPECT_FALSE(Open(AdType::DailyReward)->ready);
}

TEST_F(AdvertPopup, WithoutAnAdvertAMessageTakesItsPlace) {
  // Without policies there is no advert to play. The reward popup opened next lies beneath both
  // rounds and shows whether closing the message takes too much with it.
  Configuration()->AdPolicies.clear();
  coordinator.OpenPopup<Popup_Reward>(false);
  for (const AdType type : {AdType::Gem, AdType::DailyReward}) {
    Open(type)->AdsButton();
    ASSERT_TRUE(Until([&] { return Shown<Popup_Message>(); }));
    Shown<Popup_Message>()->OkButtonClick();
    EXPECT_TRUE(Shown<Popup_Reward>()) << "what lay beneath stays";
  }
}
