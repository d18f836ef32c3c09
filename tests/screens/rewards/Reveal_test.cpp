/*
 * Tests how rewards are revealed card by card, in the popup for rewards and in the one for a
 * level's chest, both handled as a ChestSequence. Reveal runs an offline game frame by frame;
 * DoBasedState is the player's touch, which finishes a running card or turns the next one, then
 * brings the summary, and at last closes the popup and runs the callback counted in closings.
 * RevealOnline uses the server to count how often the wallet is refreshed on the way.
 */
#include <gmock/gmock.h>

#include "frame/ui/RewardItem.h"
#include "model/AccountManager.h"
#include "model/EventBroker.h"
#include "screens/rewards/reveal/Popup_Chest.h"
#include "screens/rewards/reveal/Popup_Reward.h"
#include "services/texts/Localization.h"
#include "tests/app/GameFixture.h"
#include "tests/app/OnlineFixture.h"
#include "tests/services/audio/AskedSounds.h"

using enum CurrencyType;
using testing::Contains;
using testing::ElementsAre;
using testing::Not;

struct Reveal : GameFixture {
  AskedSounds sounds;
  int closings = 0;

  // The wallet already holds what was won: a card for 25 coins counts from 975 up to these 1000.
  Reveal() { Account()->wallet->SetCurrency(Coin, 1000); }

  template <class T>
  T* Open(const QList<BasicReward>& rewards) {
    T* popup = Coordinator().OpenPopup<T>(true);
    popup->Setup(rewards, [this] { ++closings; });
    return popup;
  }
  // Lets a card end by itself, as a touch would only skip it. There is no card while the chest is
  // coming, hence the check for null.
  static void Finish(ChestSequence* popup) {
    RunUntil([=] { return popup->currentRewardItem && popup->currentRewardItem->finished; });
  }
};

// What a chest shows: its label, the card, and how many lie together.
static std::string Shown(const ChestSequence& chest) {
  // A dash stands for a label or card that isn't there. The label tells how many cards are still
  // to come, so it is gone on the last one.
  const ChestItemPresenter* card = chest.currentRewardItem;
  return QStringLiteral("%1 %2 %3")
      .arg(chest.chestItems.cardLabel ? chest.chestItems.countRewardText.value() : "-")
      .arg(card ? card->itemName.value() : "-")
      .arg(chest.summary.size())
      .toStdString();
}

TEST_F(Reveal, EachTouchTurnsTheNextCardUntilAllLieTogether) {
  auto* chest = Open<Popup_Reward>({{{TokenBomb, 1}}, {{Gem, 2}}, {{TokenEgg, 3}}});
  // Too early to have an effect: there is no card at 1.9 s, and by 2.4 s the first one has turned.
  chest->DoBasedState();
  Run(1.9);
  EXPECT_EQ(Shown(*chest), "- - 0") << "it is still coming";
  Run(0.5);
  EXPECT_EQ(Shown(*chest), "2 Bomb 0");
  EXPECT_EQ(chest->chestItems.trigger.value(), "OpenChest");
  Finish(chest);
  chest->DoBasedState();
  Run(0.3);
  EXPECT_EQ(Shown(*chest), "1 Gems 0");
  chest->DoBasedState();  // only skips
  EXPECT_EQ(Shown(*chest), "1 Gems 0");
  chest->DoBasedState();
  Run(0.3);
  EXPECT_EQ(Shown(*chest), "- Eggs 0");
  // The first of these touches finishes the last card, the second lays all three together.
  chest->DoBasedState();
  chest->DoBasedState();
  EXPECT_EQ(Shown(*chest), "- - 3");
  EXPECT_EQ(closings, 0);
  chest->DoBasedState();
  // The touch before has closed the popup, so this one must not run the callback again.
  chest->DoBasedState();
  EXPECT_EQ(closings, 1);
  EXPECT_FALSE(Coordinator().PopupIsUp<Popup_Reward>());
}

TEST_F(Reveal, ALevelsChestCountsUpToTheWallet) {
  auto* chest = Open<Popup_Chest>({{{Coin, 25}}, {{SPP, 3}}});
  // RunUntil returns the time it took. This chest opens without a touch, and sooner than the popup
  // for rewards.
  EXPECT_NEAR(RunUntil([=] { return chest->currentRewardItem != nullptr; }), 1.2, 0.02);
  const ChestItemPresenter& card = *chest->currentRewardItem.value();
  Run(0.9);
  EXPECT_EQ(card.amountText.value(), "975");
  QStringList counted;
  while (!card.finished) {
    Frame();
    // Notes a text only when it changes and leaves out the 975 it starts from. On the empty list,
    // value(-1) gives an empty string, so the first number is taken too.
    if (counted.value(counted.size() - 1) != card.amountText && card.amountText.value() != "975")
      counted += card.amountText;
  }
  // The count goes up by twos and ends with a jump from 995 to the exact sum in the wallet.
  EXPECT_EQ(counted.join(' '), "977 979 981 983 985 987 989 991 993 995 1000");
  chest->DoBasedState();
  Finish(chest);
  chest->DoBasedState();
  EXPECT_EQ(closings, 0);
  chest->DoBasedState();
  EXPECT_EQ(closings, 1);
}

// Nothing is bought with points that nobody got.
TEST_F(Reveal, OnlySupportersPointsBringWhatFollowsAChest) {
  // There is no card to turn, so one touch closes the chest, and the callback is not run.
  auto* chest = Open<Popup_Chest>({});
  Run(1.3);
  chest->DoBasedState();
  EXPECT_FALSE(Coordinator().PopupIsUp<Popup_Chest>());
  EXPECT_EQ(closings, 0);
}

TEST_F(Reveal, ACardThatIsSkippedTellsTheSame) {
  const double moments[] = {0.1, 0.4, 0.9, 1.1};  // before its face, before its end, before and in the count
  for (const double moment : moments) {
    auto* chest = Open<Popup_Reward>({{{Coin, 25}}, {{TokenBomb, 1}}});
    // The chest takes the first 2 s; the moment counts from the card's start.
    Run(2 + moment);
    const ChestItemPresenter& card = *chest->currentRewardItem.value();
    chest->DoBasedState();
    EXPECT_TRUE(card.finished);
    EXPECT_EQ(card.amount.value(), "+ 25");
    Run(0.7);
    EXPECT_EQ(card.amountText.value(), "1000") << moment;
    // The comparison gives 0 or 1: skipped at 0.1 or 0.4 s the card brings no end sound, at 0.9 or
    // 1.1 s exactly one.
    EXPECT_EQ(sounds.count("COIN-LOOP-END"), moment > 0.56);
    Coordinator().CloseAllPopup();
    sounds.clear();
  }
}

TEST_F(Reveal, ACountEndsWithItsCard) {
  AudioManager::Instance().Setup();
  auto* chest = Open<Popup_Reward>({{{Coin, 25}}});
  int gone = 0;
  // Unlike the callback given to Setup, this also runs when the back key removes the popup.
  chest->onGone = [&] { ++gone; };
  Run(2.7);
  ASSERT_TRUE(AudioManager::Instance().IsSoundPlaying("COIN-LOOP"));
  Coordinator().BackKey();
  // Time enough for the count to reach its end sound, had it gone on without its card.
  Run(2);
  EXPECT_THAT(sounds, Not(Contains("COIN-LOOP-END")));
  EXPECT_FALSE(AudioManager::Instance().IsSoundPlaying("COIN-LOOP"));
  EXPECT_EQ(closings, 0) << "only the last touch brings what follows";
  EXPECT_EQ(gone, 1);
}

TEST_F(Reveal, ACountEndsWithItsLine) {
  AudioManager::Instance().Setup();
  auto line = std::make_unique<RewardItem>();
  line->SetupMatchReward({{Coin, 40}});
  line->SetBoosted(false, 2);
  Run(0.55);
  ASSERT_TRUE(AudioManager::Instance().IsSoundPlaying("COIN-LOOP"));
  // Destroying the line in the middle of its count has to stop the loop as well.
  line.reset();
  EXPECT_FALSE(AudioManager::Instance().IsSoundPlaying("COIN-LOOP"));
}

TEST_F(Reveal, NothingIsCountedWhereNothingWasWon) {
  // The count would start and end at 1000, so the card finishes without the sound.
  auto* chest = Open<Popup_Reward>({{{Coin, 0}}});
  Run(2.6);
  EXPECT_TRUE(chest->currentRewardItem->finished);
  EXPECT_EQ(chest->currentRewardItem->amountText.value(), "1000");
  EXPECT_THAT(sounds, Not(Contains("COIN-LOOP")));
}

TEST_F(Reveal, AmountsAreWrittenAsTheirKindWants) {
  // The same reward as text on the large card and in a cell of the summary. Coins and gems get a
  // plus on the card and an x in the cell, the booster is given in hours, and dice and XP show no
  // amount.
  const struct {
    BasicReward reward;
    const char *card, *cell;
  } cases[] = {
      {{{Coin, 1500}}, "+ ۱۵۰۰", "x ۱۵۰۰"},
      {{{Gem, 5}}, "+ ۵", "x ۵"},
      {{{CRC, 1500}}, "۱۵۰۰", "۱۵۰۰"},
      {{{TokenReroll, 2}}, "۲", "۲"},
      {{{PurchaseableBooster, 2}, 1}, "۲ ساعت", "۲ ساعت"},
      {{{Dice, 1}, 5}, "", ""},
      {{{XP, 40}}, "", ""},
  };
  Localization::Instance().Select(2);
  for (const auto& [reward, card, cell] : cases) {
    ChestItemPresenter large(reward, true);
    // The large card writes its amount during the animation, so it needs some time before it is
    // read; the cell has its text after Setup.
    large.CardAnimation();
    Run(0.3);
    RewardItemPresenter small;
    small.Setup(reward);
    EXPECT_EQ(large.amount.value(), card);
    EXPECT_EQ(small.amount.value(), cell);
  }
}

TEST_F(Reveal, TheSummaryMakesRoomForItsCells) {
  // The width doesn't simply shrink as rewards are added: six get wider cells than four. The
  // height stays at 300.
  const std::pair<int, QSizeF> cases[] = {
      {3, {250, 300}}, {4, {220, 300}}, {6, {250.5, 300}}, {8, {230, 300}}};
  for (const auto& [rewards, size] : cases) {
    auto* chest = Open<Popup_Reward>(QList<BasicReward>(rewards, {{TokenBomb, 1}}));
    // Touches at each check, which skips through the cards up to the summary.
    RunUntil([=] {
      chest->DoBasedState();
      return chest->summary.size() > 0;
    });
    EXPECT_EQ(chest->cellSize.value(), size);
  }
}

struct RevealOnline : OnlineFixture {
  QObject listener;
  int refreshed = 0;

  // The popup for rewards has refreshed by the time of its summary, a level's chest only after the
  // last touch; both end with one refresh.
  template <class T>
  void Show(int refreshedAtSummary) {
    refreshed = 0;
    T* chest = coordinator.OpenPopup<T>(true);
    chest->Setup({{{Coin, 25}}}, {});
    ASSERT_TRUE(Until([=] {
      // No further touch once the summary is there, as it would close the popup before the count
      // is checked.
      if (chest->summary.size() == 0) chest->DoBasedState();
      return chest->summary.size() > 0;
    }));
    Pass(0.5);
    EXPECT_EQ(refreshed, refreshedAtSummary);
    chest->DoBasedState();
    Pass(0.5);
    EXPECT_EQ(refreshed, 1);
  }
};

TEST_F(RevealOnline, TheProfileIsRefreshedOnce) {
  Pass(1);  // home has its own
  Events()->WalletUpdated.Add(&listener, [this](const Wallet&) { ++refreshed; });
  Show<Popup_Reward>(1);
  Show<Popup_Chest>(0);
  refreshed = 0;
  // Left before its summary, the chest still has to bring its one refresh.
  coordinator.OpenPopup<Popup_Chest>(true)->Setup({{{Coin, 25}}}, {});
  coordinator.BackKey();
  EXPECT_TRUE(Until([&] { return refreshed == 1; }));
}
