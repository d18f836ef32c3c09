#pragma once

#include "frame/AloudPopup.h"

struct NakamaRewardRecords;

// Seven niches for seven days, and above them the days played so far with their chests.
class Popup_DailyLoginReward : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  void Setup(const NakamaRewardRecords& /*records*/, bool /*forceToClaim*/) { Appear(); }
};
