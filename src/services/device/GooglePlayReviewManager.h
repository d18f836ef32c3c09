#pragma once

#include <QCoro/QCoroTask>

// Asks for a review, where the store has a prompt for it.
class GooglePlayReviewManager {
 public:
  static QCoro::Task<> LunchReviewPopup();
};
