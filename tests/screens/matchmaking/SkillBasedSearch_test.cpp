#include "screens/matchmaking/SkillBasedSearch.h"

#include <gtest/gtest.h>

struct Results {
  int wins;
  int played;
  PlayerTier tier;
};

struct SkillBasedSearchTest : testing::TestWithParam<Results> {};

TEST_P(SkillBasedSearchTest, LatestResultsGiveTheTier) {
  const auto& [wins, played, tier] = GetParam();
  EXPECT_EQ(SkillBasedSearch::TierOf({}, QList<int>(wins, 1) + QList<int>(played - wins, 0)), tier);
}

INSTANTIATE_TEST_SUITE_P(Players, SkillBasedSearchTest,
                         testing::Values(Results{0, 0, PlayerTier::Newbie}, Results{7, 7, PlayerTier::Newbie},
                                         Results{3, 10, PlayerTier::Weak}, Results{12, 40, PlayerTier::Weak},
                                         Results{0, 30, PlayerTier::Newbie},
                                         Results{12, 30, PlayerTier::Intermediate},
                                         Results{15, 30, PlayerTier::Pro}));

TEST(SkillBasedSearch, ChanceDrawsTheDifficultyOfTheTier) {
  using enum MatchDifficulty;
  const auto drawn = [](PlayerTier tier, float x) { return SkillBasedSearch::DifficultyOf({}, tier, x); };
  EXPECT_EQ(drawn(PlayerTier::Newbie, 1), Novice);
  EXPECT_EQ(drawn(PlayerTier::Weak, 0), Easy);
  EXPECT_EQ(drawn(PlayerTier::Weak, 0.8f), Medium);
  EXPECT_EQ(drawn(PlayerTier::Pro, 1), Hard);

  MMRData rule;
  rule.MMRPool[PlayerTier::Weak] = {-1, -1, -1, -1, 1};  // a fifth entry is no difficulty
  EXPECT_EQ(SkillBasedSearch::DifficultyOf(rule, PlayerTier::Weak, 0.5f), Novice);
}
