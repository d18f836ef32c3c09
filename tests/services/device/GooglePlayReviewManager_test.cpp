/*
 * Runs the review prompt against a fake store and checks that a failed request ends the flow
 * before the launch. The prompt is a static call that finds the store through the ServiceLocator,
 * so each case registers a fresh one; what happened is read from the store and from the last line
 * in the log.
 */
#include "services/device/GooglePlayReviewManager.h"

#include "platform/GlobalLogger.h"
#include "platform/IReviews.h"

using testing::ElementsAre;

class Store : public IReviews {
 public:
  // The 7 marks the info object: it travels as a void pointer, and finding it again in
  // LaunchReviewFlow proves that the same object was passed on. The cast there must name the same
  // type, int.
  QCoro::Task<Flow> RequestReviewFlow() override { co_return Flow{request, std::make_shared<int>(7)}; }
  QCoro::Task<ReviewError> LaunchReviewFlow(std::shared_ptr<void> info) override {
    launched = *std::static_pointer_cast<int>(info);
    co_return launch;
  }

  ReviewError request = ReviewError::NoError, launch = ReviewError::NoError;
  int launched = 0;
};

TEST(ReviewPrompt, OpensOnlyWhenTheStoreAgrees) {
  struct Case {
    ReviewError request, launch;
    int launched;
    QString lastLine;
  };
  // The marker is 7 even when the launch fails, since it was tried, and stays 0 when the request
  // fails.
  const Case cases[] = {
      {ReviewError::NoError, ReviewError::NoError, 7, "=== Review: Flow completed successfully ==="},
      {ReviewError::NoError, ReviewError::Failed, 7, "Review: LaunchReviewFlow FAILED | Error: Failed"},
      {ReviewError::Failed, ReviewError::NoError, 0, "Review: RequestReviewFlow FAILED | Error: Failed"},
  };
  QStringList lines;
  GlobalLogger::SetSink([&](auto, const QString& line) { lines += line; });
  for (const Case& example : cases) {
    const auto store = std::make_shared<Store>();
    store->request = example.request;
    store->launch = example.launch;
    ServiceLocator::Clear();
    ServiceLocator::Init();
    ServiceLocator::Register(store);
    // Blocks until the coroutine has ended, so the last line is final when it is compared.
    QCoro::waitFor(GooglePlayReviewManager::LunchReviewPopup());
    EXPECT_EQ(store->launched, example.launched);
    // The prefix is the same for success and failure; only the text after it tells them apart.
    EXPECT_EQ(lines.last(), "[Error] :: " + example.lastLine);
  }
  GlobalLogger::SetSink({});
  ServiceLocator::Clear();
}
