#include "frame/purchases/Purchases.h"

#include "tests/backend/BackendFixture.h"

// The player pays when the test says so.
class TestStore : public IStore {
 public:
  bool IsActive() const override { return true; }
  void Buy(const QString& sku, std::function<void(bool)> done) override {
    asked += sku;
    answer = done;
  }
  StorePrice PriceOf(const QString& sku) const override { return prices.value(sku); }

  QMap<QString, StorePrice> prices;
  QStringList asked;
  std::function<void(bool)> answer;
};

TEST(Purchases, BoostersCostWhatTheStoreAsks) {
  const auto store = std::make_shared<TestStore>();
  store->prices["hours_2"] = {25000, "$ 2"};
  PurchasableBooster known, unknown;
  known.price = unknown.price = 19000;
  known.sku = "hours_2";
  for (PurchasableBooster* booster : {&known, &unknown}) Purchases(store).RefreshPrice(*booster);
  EXPECT_EQ(known.price, 25000);
  EXPECT_EQ(known.displayPrice, "$ 2");
  EXPECT_EQ(unknown.price, 19000);
}

TEST_F(BackendFixture, PurchasesGoOneAtATimeWithTheProfileAskedForBeforeTheyAreGranted) {
  ASSERT_TRUE(RegisterGuest());
  server.seen.clear();
  const auto store = std::make_shared<TestStore>();
  const auto purchases = std::make_shared<Purchases>(store);
  BundleData bundle;
  bundle.sku = "coins_3";

  for (const bool paid : {true, false}) {
    auto first = purchases->Buy(bundle);
    EXPECT_FALSE(QCoro::waitFor(purchases->Buy(bundle)));  // the second tap
    store->answer(paid);
    store->answer(!paid);  // a store that says more than it should
    EXPECT_EQ(QCoro::waitFor(first), paid);
    EXPECT_EQ(server.CountSeen("api/player/" + Account()->Id()), 1);
    EXPECT_FALSE(purchases->IsBuying());
  }
  EXPECT_EQ(store->asked.size(), 2);
}
