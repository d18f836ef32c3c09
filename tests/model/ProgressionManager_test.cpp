#include "model/ProgressionManager.h"

#include <gtest/gtest.h>

#include <QCoro/QCoroTask>

#include "model/AccountManager.h"

class ClaimsOfTheServer : public IService, public ILevelClaims {
 public:
  QCoro::Task<Claims*> LevelClaims() override { co_return known ? &claims : nullptr; }

  bool known = true;
  Claims claims;
};

class ProgressionManagerTest : public testing::Test {
 protected:
  void SetUp() override {
    ServiceLocator::Init();
    ServiceLocator::Register(account);
    ServiceLocator::Register(claims);
    account->userModel->level = 4;
  }
  void TearDown() override { ServiceLocator::Clear(); }

  static Progression Unlocks(int level, UnlockableSectionName section, ActivateRewardType type) {
    ProgressionReward reward;
    reward.unlockKey = section;
    reward.activateRewardType = type;
    return {level, {reward}};
  }

  std::shared_ptr<AccountManager> account = std::make_shared<AccountManager>();
  std::shared_ptr<ClaimsOfTheServer> claims = std::make_shared<ClaimsOfTheServer>();
};

TEST_F(ProgressionManagerTest, ALevelUnlocksItsSections) {
  using enum UnlockableSectionName;
  ProgressionManager levels(
      {Unlocks(5, InviteFriend, ActivateRewardType::Unlock),
       Unlocks(5, Group, ActivateRewardType::Unlock),  // the first entry of a level wins
       Unlocks(2, SeasonPass, ActivateRewardType::UnlockSoon),
       Unlocks(1, OnlineGame, ActivateRewardType::Calimable)});
  EXPECT_FALSE(levels.IsUnlocked(InviteFriend));
  EXPECT_TRUE(levels.IsUnlocked(SeasonPass));
  EXPECT_TRUE(levels.IsUnlocked(InviteFriend, 5));
  account->userModel->level = 5;
  EXPECT_TRUE(levels.IsUnlocked(InviteFriend));
  EXPECT_FALSE(levels.IsUnlocked(Group));
  EXPECT_FALSE(levels.IsUnlocked(OnlineGame));
}

TEST_F(ProgressionManagerTest, TheFirstUnclaimedChestComesNext) {
  ProgressionManager levels({});
  const auto next = [&] { return QCoro::waitFor(levels.GetFirstUnclaimedLevel()); };
  EXPECT_EQ(next(), 4);  // nothing known: the player's level
  claims->claims = {{1, true}, {3, false}, {2, false}};
  EXPECT_EQ(next(), 3);
  QCoro::waitFor(levels.SetLevelProgress(3, true));
  QCoro::waitFor(levels.SetLevelProgress(2, true));
  EXPECT_EQ(next(), 4);
  claims->known = false;
  EXPECT_EQ(next(), 4);
}

TEST_F(ProgressionManagerTest, ThePathUnlocksWhatTheGameAsksFor) {
  ProgressionManager levels(ProgressionManager::LoadProgressions());
  EXPECT_EQ(levels.progressionPath().Size(), 75);
  EXPECT_TRUE(levels.IsUnlocked(UnlockableSectionName::OnlineGame, 1));
  EXPECT_FALSE(levels.IsUnlocked(UnlockableSectionName::InviteFriend, 4));
  EXPECT_TRUE(levels.IsUnlocked(UnlockableSectionName::SecondArena, 7));
}
