#include "model/User.h"

#include <gtest/gtest.h>

#include "model/UserStatisticsData.h"
#include "model/Wallet.h"

TEST(User, ShowsItsPublicRecord) {
  const User user{{"uuid", "42", "player-7", "Mina", 3, 11, 12, 13, 14, 16, 15, true}, 5000};
  EXPECT_EQ(user.dices, QList<int>{0});

  const UserSmallData card = user.GetUserSmallData();
  EXPECT_EQ(ToJsonText(card), R"({"uuid":"uuid","velmoraNumericId":"42","username":"player-7",)"
                              R"("profileName":"Mina","level":3,"currentAvatar":11,"currentDice":12,)"
                              R"("currentPiece":13,"currentBoard":14,"currentFrame":16,"currentBanner":15,)"
                              R"("isVoiceChatEnabled":true})");
  EXPECT_EQ(FromJsonText<UserSmallData>(ToJsonText(card)), card);
}

TEST(UserStatisticsData, CountsThePercentageOfWins) {
  const auto read = [](int played, int won) {
    return UserStatisticsData::FromProfile(JsonObject{{"played_games", played},
                                                      {"won_games", won},
                                                      {"relative_win_rate", JsonArray{1, 0}},
                                                      {"total_earned_coins", "5000000000"}});
  };
  EXPECT_EQ(read(3, 2).winPercentage, 66);
  EXPECT_EQ(read(0, 0).winPercentage, 0);
  EXPECT_EQ(read(3, 2).totalEarnedCoins, 5000000000);
  EXPECT_EQ(ToJsonText(read(3, 2)), R"({"gamesPlayed":3,"gamesWon":2,"relativeWinRate":[1,0],)"
                                    R"("winPercentage":66,"totalEarnedCoins":5000000000})");
}

TEST(Wallet, HoldsEveryCurrencyButCosmetics) {
  Wallet wallet;
  EXPECT_EQ(wallet.wallet().Size(), 17);
  EXPECT_FALSE(wallet.wallet().Contains(CurrencyType::Avatar));
  EXPECT_EQ(wallet.GetCurrency(CurrencyType::GroupMatchbooster), 0);
  EXPECT_EQ(wallet.AddCurrency(CurrencyType::GroupMatchbooster, 1), 1);
  wallet.SetCurrency(CurrencyType::Coin, 50);
  EXPECT_EQ(wallet.AddCurrency(CurrencyType::Coin, -70), -20);
}
