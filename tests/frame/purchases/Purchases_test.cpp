/*
 * Checks price updates and the course of a purchase, with a store that answers only when the test
 * calls the callback it kept. The purchase is a coroutine, so a test can start it, act while it
 * waits, and then wait for its result.
 */
#include "frame/purchases/Purchases.h"

#include "tests/backend/BackendFixture.h"

// The player pays when the test says so.
class TestStore : public IStore {
 public:
  bool IsActive() const override { return true; }
  // Holds one callback at a time: another Buy would replace the one that still waits.
  void Buy(const QString& sku, Paid done) override {
    asked += sku;
    answer = done;
  }
  // A sku without an entry gets a default StorePrice, and RefreshPrice must then leave the
  // booster's own price alone.
  StorePrice PriceOf(const QString& sku) const override { return prices.value(sku); }

  QMap<QString, StorePrice> prices;
  QStringList asked;
  Paid answer;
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

struct PurchasesTest : BackendFixture {
  const std::shared_ptr<TestStore> store = std::make_shared<TestStore>();
  const std::shared_ptr<Purchases> purchases = std::make_shared<Purchases>(store);

  void SetUp() override {
    ASSERT_TRUE(RegisterGuest());
    // Forgets the requests made by the registration, so that only those of the purchase are
    // counted.
    server.seen.clear();
  }
  auto Buy() { return purchases->Buy("bundle_3", {}); }
};

TEST_F(PurchasesTest, GoOneAtATimeWithTheProfileAskedForBeforeTheyAreGranted) {
  // An order "7" is a sale and an empty one is a failure. The second round also shows that the
  // first left the purchases ready for another.
  for (const char* order : {"7", ""}) {
    auto first = Buy();
    // Ends with false while the first still waits, and doesn't reach the store: four calls to Buy
    // leave two skus in asked.
    EXPECT_FALSE(QCoro::waitFor(Buy()));  // the second tap
    store->answer(order);
    store->answer("8");  // a store that says more than it should
    // An empty string starts with its terminating zero, so the expected result is true for "7" and
    // false for "".
    EXPECT_EQ(QCoro::waitFor(first), *order != 0);
    EXPECT_EQ(server.CountSeen("api/player/" + Account()->Id()), 1);
    EXPECT_FALSE(purchases->IsBuying());
  }
  EXPECT_EQ(store->asked.size(), 2);
}

TEST_F(PurchasesTest, AStoreThatGoesWithoutAWordHasSoldNothing) {
  const auto purchase = Buy();
  // Destroys the store's callback without calling it. The purchase has to notice this and end, or
  // IsBuying would block later purchases.
  store->answer = nullptr;
  ASSERT_TRUE(Until([&] { return !purchases->IsBuying(); }));
  EXPECT_FALSE(QCoro::waitFor(purchase));
}
