#pragma once

#include <QCoro/QCoroTask>
#include <memory>

#include "platform/ServiceLocator.h"

enum class ReviewError { NoError, NotAvailable, Failed };

// The store's own prompt that asks for a review.
class IReviews : public IService {
 public:
  struct Flow {
    ReviewError error = ReviewError::NoError;
    std::shared_ptr<void> info;  // the store wants it back
  };
  virtual QCoro::Task<Flow> RequestReviewFlow() = 0;
  virtual QCoro::Task<ReviewError> LaunchReviewFlow(std::shared_ptr<void> info) = 0;
};

// No store stands behind a desktop game.
class NoReviews : public IReviews {
 public:
  QCoro::Task<Flow> RequestReviewFlow() override { co_return Flow{ReviewError::NotAvailable, {}}; }
  QCoro::Task<ReviewError> LaunchReviewFlow(std::shared_ptr<void>) override {
    co_return ReviewError::NotAvailable;
  }
};
