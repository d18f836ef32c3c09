/*
 * Checks the row of rolled dice that wait to be played: which sixes are marked and how the row
 * closes up after a die leaves. A removed die stays in the list until its animation is over, so
 * the tests advance the shared clock before they count on it being gone.
 */
#include "match/dice/CacheDiceManager.h"

#include <gtest/gtest.h>

#include "platform/GameClock.h"

struct CacheDiceManagerTest : testing::Test {
  CacheDiceManager row;

  void Roll(std::initializer_list<int> values) {
    for (int value : values) row.AddDice(value);
  }
  // Each die from the left: its value, "r" if red, "p" if pulsing, "-" if it is leaving.
  QString Look() {
    QStringList look;
    for (int i = 0; i < row.dice.size(); ++i) {
      const CacheData* die = row.dice.at(i);
      look.append(QString::number(die->diceValue) + (die->red ? "r" : "") + (die->pulsing ? "p" : "") +
                  (die->out ? "-" : ""));
    }
    return look.join(' ');
  }
};

TEST_F(CacheDiceManagerTest, MarksTheSixesAmongTheLastThree) {
  // Only the last three dice are looked at. In 6 6 6 1 these are 6 6 1, so the first six stays
  // plain. A reset ends the pulsing, and takes the red away too when the rightmost die is no six.
  const struct {
    std::initializer_list<int> rolled;
    const char* marked;
    const char* reset;
  } cases[] = {
      {{6, 6, 6}, "6rp 6rp 6rp", "6r 6r 6r"},  // the rightmost is a six: they stay red
      {{6, 2, 6}, "6rp 2 6rp", "6r 2 6r"},
      {{3, 6, 6, 6}, "3 6rp 6rp 6rp", "3 6r 6r 6r"},
      {{6, 6, 6, 1}, "6 6rp 6rp 1", "6 6 6 1"},
  };
  for (const auto& [rolled, marked, reset] : cases) {
    row.RemoveAllDices();
    // Lets the dice of the case before finish leaving, or Look would still list them.
    GameClock::Instance().Advance(1);
    Roll(rolled);
    row.HighlightLastThreeSixes();
    EXPECT_EQ(Look(), marked);
    row.ResetDiceColor();
    EXPECT_EQ(Look(), reset);
  }
}

TEST_F(CacheDiceManagerTest, APlayedDieLeavesAndTheOthersCloseTheGap) {
  Roll({6, 4, 6, 2});
  row.RemoveDice(5);  // is not there
  // Of the two sixes the leftmost goes.
  row.RemoveDice(6);
  EXPECT_EQ(Look(), "6- 4 6 2");
  GameClock::Instance().Advance(0.31);
  // The 4 has moved from position 1 to 0, though its index is still 1 because the leaving six
  // hasn't been taken out yet.
  EXPECT_EQ(row.dice.at(1)->position, 0);
  EXPECT_EQ(row.dice.at(3)->position, 2);
  GameClock::Instance().Advance(0.2);
  EXPECT_EQ(Look(), "4 6 2");
  row.RemoveAllDices();
  // The count is 0 right away, with no time given to the animation.
  EXPECT_EQ(row.GetDiceCachesCount(), 0);
}
