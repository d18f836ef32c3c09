#pragma once

#include "frame/AloudPopup.h"
#include "frame/ui/RewardItem.h"
#include "platform/Rows.h"

// Shows what was bought, one thing after another; then it is opened.
class Popup_PurchaseVerified : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  VIEW_ROWS(RewardItem, rewardsContent);

  void Setup(const QList<BasicReward>& rewards);
  Q_INVOKABLE void OpenButton();
  void OnEscapeButton() override {}

 private:
  QList<BasicReward> bought;
};
