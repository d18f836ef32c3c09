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

  QStringList asked;
  std::function<void(bool)> answer;
};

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
