#pragma once

#include "frame/AloudPopup.h"
#include "model/Rewards.h"

// What was bought arrives, one thing after another; then it is opened.
class Popup_PurchaseVerified : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  void Setup(const QList<BasicReward>& /*rewards*/) { Appear(); }
};
