/*
 * Runs the store's review prompt in two awaited steps: RequestReviewFlow yields an info object,
 * which LaunchReviewFlow then takes. Ended logs the outcome of each step and tells whether it
 * failed, and a failed request ends the coroutine before the launch.
 */
#include "services/device/GooglePlayReviewManager.h"

#include "platform/EnumName.h"
#include "platform/GlobalLogger.h"
#include "platform/IReviews.h"

// All lines are errors, so that builds of any log level tell why no prompt came.
static bool Ended(const QString& step, ReviewError error) {
  GlobalLogger::LogError("Review: " + step + " finished | Error: " + EnumName(error));
  if (error == ReviewError::NoError) return false;
  GlobalLogger::LogError("Review: " + step + " FAILED | Error: " + EnumName(error));
  return true;
}

QCoro::Task<> GooglePlayReviewManager::LunchReviewPopup() {
  GlobalLogger::LogError("=== Review: Start ===");
  // Held in the coroutine's frame, so the service stays alive across both waits.
  const auto reviews = ServiceLocator::Find<IReviews>();
  GlobalLogger::LogError("Review: Calling RequestReviewFlow");
  const IReviews::Flow flow = co_await reviews->RequestReviewFlow();
  if (Ended("RequestReviewFlow", flow.error)) co_return;

  GlobalLogger::LogError(QString("Review: ReviewInfo received | null = ") + (flow.info ? "False" : "True"));
  GlobalLogger::LogError("Review: Calling LaunchReviewFlow");
  const ReviewError error = co_await reviews->LaunchReviewFlow(flow.info);
  if (!Ended("LaunchReviewFlow", error))
    GlobalLogger::LogError("=== Review: Flow completed successfully ===");
}
