/*
 * Covers the daily login popup, first its cells alone and then the whole claim against a server.
 * The cell tests set up the popup or single icons from given records and rewards. The server tests
 * plant the account's reward records, let the popup open by itself or open it by hand, press its
 * one button and follow the answer into wallet, records and analytics. They also check when it may
 * open at all, and that a granted reward comes even if the popup has been left.
 */
#include "frame/popups/Popup_SmoothMessage.h"
#include "match/Panel_OfflineLudoGame.h"
#include "platform/AnalyticsFile.h"
#include "platform/Settings.h"
#include "screens/rewards/daily/Popup_DailyLoginReward.h"
#include "screens/rewards/reveal/Popup_Reward.h"
#include "services/analytics/BIManager.h"
#include "services/analytics/FirebaseInit.h"
#include "services/texts/Localization.h"
#include "services/texts/UtilityService.h"
#include "tests/app/GameFixture.h"
#include "tests/app/OnlineFixture.h"

using enum CurrencyType;

struct DailyRewardCells : GameFixture {
  // C: claimed, !: can be claimed now.
  template <class Row>
  static std::string Marks(const Rows<Row>& rows) {
    // A cell that can be claimed now is marked so before its claimed flag is looked at.
    std::string marks;
    for (int i = 0; i < rows.size(); ++i)
      marks += rows.at(i)->isActive ? '!' : rows.at(i)->isClaimed ? 'C' : '-';
    return marks;
  }
};

TEST_F(DailyRewardCells, TellWhatWasClaimedAndWhatWaits) {
  // Indexing is enough to create the three milestones; their rewards don't matter here.
  for (const int days : {7, 14, 30}) Configuration()->DaysActiveRewards[days];
  // In the first case day 3 is due, so days 1 and 2 are claimed and the third waits; of the
  // milestones 7 is claimed, 14 waits and 30 is out of reach. With nothing due, as in the second
  // case, day 3 and milestone 14 count as claimed.
  const struct {
    NakamaRewardRecords records;
    const char *days, *milestones;
  } cases[] = {{{3, 14, true, true}, "CC!----", "C!-"},
               {{3, 15, false, false}, "CCC----", "CC-"},
               {{7, 31, true, false}, "CCCCCC!", "CCC"},
               {{}, "-------", "---"}};
  for (const auto& [records, days, milestones] : cases) {
    auto* popup = Coordinator().OpenPopup<Popup_DailyLoginReward>(false);
    popup->Setup(records, false);
    EXPECT_EQ(Marks(popup->dailyLoginRewards), days);
    EXPECT_EQ(Marks(popup->daysActiveRewards), milestones);
    // The slider moves to its value over time and is read once it has arrived.
    Run(1.6);
    EXPECT_EQ(popup->daysActiveSlider, records.DaysActiveRewardTrack);
  }
}

TEST_F(DailyRewardCells, ShowMoreWhereThereIsMore) {
  // The picture grows with the amount: 50 coins show Coin_02, 120 Coin_04 and 501 Coin_06. A
  // booster's amount is read as hours, and Dice has neither picture nor text.
  const struct {
    BasicReward reward;
    const char *picture, *text, *inEnglish;
  } cases[] = {{{{Coin, 50}}, "Coin_02", "۵۰", "50"},
               {{{Coin, 120}}, "Coin_04", "۱۲۰", "120"},
               {{{Coin, 501}}, "Coin_06", "۵۰۱", "501"},
               {{{Gem, 7}}, "Gem_03", "۷", "7"},
               {{{Gem, 201}}, "Gem_06", "۲۰۱", "201"},
               {{{TokenBomb, 3}}, "TokenBomb", "۳", "3"},
               {{{PurchaseableBooster, 2}, 1}, "BoosterIcon_Purchasable_1", "۲ ساعت", "2 hours"},
               {{{Dice, 1}, 5}, "", "", ""}};
  for (const auto& [reward, picture, text, inEnglish] : cases) {
    Localization::Instance().Select(0);
    EXPECT_EQ(DailyRewardIcon(reward).text.value(), inEnglish);
    Localization::Instance().Select(2);
    // A new icon is built after the language has changed, so that its text is made in that
    // language.
    const DailyRewardIcon icon(reward);
    EXPECT_EQ(icon.text.value(), text);
    EXPECT_EQ(icon.image.value().fileName().section('.', 0, 0), picture);
  }
}

struct DailyReward : OnlineFixture {
  static constexpr const char* claim = "v2/rpc/authoritative_claim_login_reward";
  const std::shared_ptr<AnalyticsFile> analytics = std::make_shared<AnalyticsFile>();

  DailyReward() {
    ServiceLocator::Replace<BIManager>(std::make_shared<BIManager>(Market::Bazaar, false, analytics));
    FirebaseInit::isInitialized = true;
    // One finished match on record, without which OpenIfDue wouldn't show the popup.
    KeyValueStore::Instance().Set(Settings::FinishMatch, 1);
  }
  // Nothing newer comes from the server.
  static NakamaRewardRecords& Know(int day, int daysActive, bool isDayDue, bool isMilestoneDue) {
    // Twice the present time lies far in the future, which keeps these records from being
    // replaced. Each call makes new records, so a reference from an earlier call must not be used
    // after it.
    return Account()->NakamaRewardRecords.emplace(NakamaRewardRecords{
        day, daysActive, isDayDue, isMilestoneDue, 0, Clock().UtcNow().toSecsSinceEpoch() * 2});
  }
  // Goes through OpenIfDue, so something has to be due before the call. The button can't be used
  // right away, hence the wait.
  Popup_DailyLoginReward* Open() {
    Popup_DailyLoginReward::OpenIfDue();
    auto* popup = Shown<Popup_DailyLoginReward>();
    EXPECT_TRUE(popup && Until([=] { return popup->claimButtonInteractable.value(); }));
    return popup;
  }
  void AnswerClaim(int code, const char* rewards = "[]") {
    // The answer is wrapped twice: the HTTP status is always 200, and the real code sits in a
    // payload that is itself JSON text. Code 406, for example, arrives as status 200 with success
    // false.
    const JsonObject reply{{"success", code < 300}, {"code", code}, {"message", rewards}};
    server.Disturb(claim,
                   {.status = 200, .body = JsonObject{{"payload", reply.ToJsonString()}}.ToJsonString()});
  }
};

TEST_F(DailyReward, OneButtonClaimsTheDayAndThenTheMilestone) {
  // Day 7 and the 14th active day are both due, so the same popup has to be claimed from twice.
  NakamaRewardRecords& records = Know(7, 14, true, true);
  const double start = Clock().Now();
  const QPointer popup = Open();
  // The button becomes usable about 3.9 seconds after opening; a change to the opening animation
  // shows up here.
  EXPECT_NEAR(Clock().Now() - start, 3.9, 0.05);
  EXPECT_FALSE(popup->closeButton);

  const qint64 coins = Account()->wallet->GetCurrency(Coin);
  const QString level = QString::number(Account()->userModel->level);
  AnswerClaim(200, R"([{"currency_name":"coin","amount":120,"index":0}])");
  // Without the profile the new balance can't be fetched, so the 120 coins have to be added from
  // the claim's own answer.
  server.Disturb("api/player/", {.status = 500, .times = 99});  // the profile can't be had
  popup->ClaimReward();
  EXPECT_EQ(analytics->sent.filter("LoginStreakDay7").size(), 1);
  // Pressed again while the first claim is running; the server must still see one claim only.
  popup->ClaimReward();
  ASSERT_TRUE(Until([&] { return Shown<Popup_Reward>(); }));
  EXPECT_EQ(server.CountSeen(claim), 1);
  EXPECT_EQ(Account()->wallet->GetCurrency(Coin), coins + 120);
  EXPECT_EQ(analytics->sent.filter("Daily login:Claim:LoginStreak_7:" + level).size(), 1);
  Popup_DailyLoginReward::OpenIfDue();
  EXPECT_TRUE(Shown<Popup_Reward>()) << "it waits beneath, and doesn't open twice";

  // Closing the reward uncovers the popup, with day 7, at index 6, now claimed and the button
  // ready for the milestone.
  coordinator.BackKey();
  ASSERT_TRUE(popup && popup->claimButtonInteractable);
  EXPECT_TRUE(popup->dailyLoginRewards.at(6)->isClaimed);
  AnswerClaim(200);
  popup->ClaimReward();
  EXPECT_TRUE(Until([&] { return Shown<Popup_Reward>(); }));
  // Of the two claims just one names the active days; the first was for the login streak.
  EXPECT_EQ(std::ranges::count_if(server.seen, [](auto& seen) { return seen.body.contains("days_active"); }),
            1);
  EXPECT_FALSE(records.EligibleDaysActive);
  // Nothing is left to claim, so the popup goes together with the reward.
  coordinator.BackKey();
  EXPECT_FALSE(Shown<Popup_DailyLoginReward>());
}

TEST_F(DailyReward, StaysClaimableUntilTheServerRefuses) {
  // A broken connection and a 500 leave the day claimable, since nothing was decided. 406 and 409
  // are the server's refusal, so the day is no longer due and the popup closes.
  const struct {
    int code;  // 0: the connection breaks
    bool stays;
    const char* notice;
  } cases[] = {{0, true, "internet_connection_error"},
               {500, true, "internet_connection_error"},
               {406, false, "recived_prizes"},
               {409, false, "recived_prizes"}};
  for (const auto& [code, stays, notice] : cases) {
    const NakamaRewardRecords& records = Know(7, 14, true, false);
    auto* popup = Open();
    code ? AnswerClaim(code) : server.Disturb(claim, {.cut = true});
    popup->ClaimReward();
    ASSERT_TRUE(Until([&] { return Shown<Popup_SmoothMessage>(); }));
    EXPECT_EQ(Shown<Popup_SmoothMessage>()->text, Texts()->GetGeneralLocalizedString(notice));
    EXPECT_EQ(records.EligibleLoginStreak, stays) << code;
    EXPECT_TRUE(Until([&] { return !Shown<Popup_SmoothMessage>(); }));
    // The popup is touched only if one is still shown, as after a refusal the pointer no longer
    // leads to a living object.
    EXPECT_EQ(Shown<Popup_DailyLoginReward>() && popup->claimButtonInteractable, stays) << code;
  }
}

// The server told what is due before midnight.
TEST_F(DailyReward, ADayThatHasBegunMeanwhileIsTheServersToDecide) {
  // The records say that nothing is due, yet the button becomes usable and the claim is sent; the
  // server grants it.
  Know(3, 3, false, false);
  auto* popup = coordinator.OpenPopup<Popup_DailyLoginReward>(true);
  popup->Setup(*Account()->NakamaRewardRecords, false);
  ASSERT_TRUE(Until([=] { return popup->claimButtonInteractable.value(); }));
  popup->ClaimReward();
  EXPECT_TRUE(Until([&] { return Shown<Popup_Reward>(); }));
}

TEST_F(DailyReward, TheWeekIsFilledOnceItsListHasCome) {
  // The popup opens with empty cells, which are filled when the rewards arrive from the server.
  Configuration()->DailyLoginRewards.Clear();
  Know(1, 1, true, false);
  Popup_DailyLoginReward::OpenIfDue();
  EXPECT_TRUE(Until(
      [&] { return Shown<Popup_DailyLoginReward>()->dailyLoginRewards.at(0)->rewardIcons.size() > 0; }));
}

// What was granted is the player's, wherever he is by then.
TEST_F(DailyReward, ALeftPopupStillBringsItsReward) {
  Know(2, 2, true, false);
  auto* popup = Open();
  popup->ClaimReward();
  // Leaves while the claim is under way, so the answer finds its popup gone.
  coordinator.BackKey();
  EXPECT_TRUE(Until([&] { return Shown<Popup_Reward>(); }));
}

// Also before the server has told anything.
TEST_F(DailyReward, ClaimsWhatItWasOpenedFor) {
  Account()->NakamaRewardRecords.reset();
  auto* popup = coordinator.OpenPopup<Popup_DailyLoginReward>(true);
  // The account has no records at this point, so the claim can rest only on those handed to Setup.
  popup->Setup({2, 2, true, false}, false);
  ASSERT_TRUE(Until([=] { return popup->claimButtonInteractable.value(); }));
  AnswerClaim(200);
  popup->ClaimReward();
  EXPECT_TRUE(Until([&] { return Shown<Popup_Reward>(); }));
}

TEST_F(DailyReward, OpensByItselfOnlyForThoseWhoHavePlayed) {
  // Two separate reasons to stay closed: first a finished match but nothing due, then a reward due
  // but no finished match.
  Know(1, 1, false, false);
  Popup_DailyLoginReward::OpenIfDue();
  EXPECT_FALSE(Shown<Popup_DailyLoginReward>());
  Know(1, 1, true, false);
  KeyValueStore::Instance().Set(Settings::FinishMatch, 0);
  Popup_DailyLoginReward::OpenIfDue();
  EXPECT_FALSE(Shown<Popup_DailyLoginReward>());
}

TEST_F(DailyReward, WaitsUntilAMatchIsOver) {
  Know(1, 1, true, false);
  coordinator.OpenPanel<Panel_OfflineLudoGame>(false);
  // The request made during the match isn't dropped: going home opens the popup without a second
  // call.
  Popup_DailyLoginReward::OpenIfDue();
  EXPECT_FALSE(Shown<Popup_DailyLoginReward>());
  coordinator.OpenHome();
  EXPECT_TRUE(Shown<Popup_DailyLoginReward>());
}
