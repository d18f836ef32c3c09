#pragma once

#include "frame/ClientCoordinator.h"

// The tournament: what can be won, who leads, and where the player stands.
class Panel_CashReward : public Panel {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  void Setup() {}
  void Close() override { Coordinator().OpenHome(); }
};
