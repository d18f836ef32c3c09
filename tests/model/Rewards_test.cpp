#include "model/Rewards.h"

#include <gtest/gtest.h>

#include "model/Boosters.h"
#include "model/SupportPlans.h"
#include "platform/GlobalLogger.h"

static JsonNode Json(const char* text) {
  return JsonNode::ParseJsonString(text);
}

TEST(RollingOfferPackData, ReadsItsRewardsByName) {
  QStringList log;
  GlobalLogger::SetSink([&](GlobalLogger::Channel, const QString& line) { log.append(line); });
  const RollingOfferPackData pack(
      Json(R"({"purchasable":true,"packId":7,"rewardsList":"[{\"rewardType\":\"coin\",\"amount\":\"500\"},)"
           R"({\"rewardType\":\"Diamond\",\"amount\":1},{\"rewardType\":1,\"amount\":2},)"
           R"({\"rewardType\":\"99\",\"amount\":3}]"})"));
  GlobalLogger::SetSink({});
  EXPECT_TRUE(pack.purchasable);
  EXPECT_EQ(pack.packId, "7");
  QList<CurrencyType> types;
  for (const BundleReward& reward : pack.rewards) types.append(reward.bundleRewardType);
  EXPECT_EQ(types, QList<CurrencyType>(
                       {CurrencyType::Coin, CurrencyType::None, CurrencyType::Gem, CurrencyType::None}));
  EXPECT_EQ(pack.rewards.first().amount, 500);
  EXPECT_EQ(log.count("[Log] :: rewardType was not correct it is set to None!!"), 2);

  for (const char* broken : {R"({"packId":"1","rewardsList":[]})", R"({"purchasable":true,"packId":"1"})",
                             R"({"purchasable":true,"packId":"1","rewardsList":{"a":1}})"})
    EXPECT_THROW(RollingOfferPackData{Json(broken)}, JsonError) << broken;
}

TEST(InviteReward, UnfilledStepsHaveATitleAndFilledOnesAPlayer) {
  const BundleReward coins{CurrencyType::Coin, 100};
  const auto open = InviteReward::InviteRewardNotClaimed_CoinGem(coins, "first");
  EXPECT_EQ(open.rewardState, InviteRewardState::NotClaimed);
  EXPECT_EQ(open.rewardTitle, "first");
  EXPECT_EQ(open.playerAvatarType, -1);
  EXPECT_EQ(open.rewardIndex, -1);

  const auto filled = InviteReward::InviteRewardClaimed_Sticker(coins, 4, 1, 12, "Mina");
  EXPECT_EQ(filled.rewardState, InviteRewardState::Claimed);
  EXPECT_EQ(filled.rewardIndex, 4);
  EXPECT_EQ(filled.rewardInstanceIndex, 1);
  EXPECT_EQ(filled.playerAvatarType, 12);
  EXPECT_EQ(filled.playerName, "Mina");
  EXPECT_EQ(filled.rewardTitle, "");
}

TEST(Boosters, OfAMatchAreReadAgainWhenItEnds) {
  Booster booster;
  booster.id = 4;
  booster.boostedCurrencies = {{CurrencyType::XP, 1.1f}};
  booster.type = BoosterType::Purchasable;
  booster.expirationDate = QDateTime(QDate(2026, 1, 2), QTime(3, 4, 5));
  const OrderedMap<BoosterType, Booster> active{{BoosterType::Purchasable, booster}};

  const QString text = ToJsonText(active);
  EXPECT_TRUE(text.startsWith(R"({"Purchasable":{"id":4,)")) << qPrintable(text);
  const auto read = FromJsonText<OrderedMap<BoosterType, Booster>>(text).At(BoosterType::Purchasable);
  EXPECT_EQ(read.boostedCurrencies.first().coefficient, 1.1f);
  EXPECT_EQ(read.expirationDate, booster.expirationDate);
  EXPECT_FALSE(read.activationDate.isValid());
  EXPECT_EQ(ToJsonText(OrderedMap<BoosterType, Booster>()), "{}");
}

TEST(SupportPlan, MayLastForever) {
  const QString plan =
      R"({"id":"3","support_plan_package":{"id":1,"name":"n","cost":{"currency":{"name":"SPP"},"amount":50},)"
      R"("power":2,"lifetime":1.5,"usage_deadline":"9"},"used":false,"usage_deadline":5000000000%1})";
  EXPECT_EQ(SupportPlan::ProcessJson(Json(qPrintable(plan.arg("")))).ExpirationTime, std::nullopt);
  EXPECT_EQ(SupportPlan::ProcessJson(Json(qPrintable(plan.arg(R"(,"expiration_time":null)")))).ExpirationTime,
            std::nullopt);
  const auto read = SupportPlan::ProcessJson(Json(qPrintable(plan.arg(R"(,"expiration_time":7)"))));
  EXPECT_EQ(read.ExpirationTime, 7);
  EXPECT_EQ(read.SupportPlanPackage.CostAmount, 50);
  EXPECT_THROW(SupportPlan::ProcessJson(Json(R"({"id":3})")), JsonError);
}
