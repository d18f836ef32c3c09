#pragma once

#include "frame/ClientCoordinator.h"

// Those who keep the house's lamps burning, and what they have to say.
class Panel_ZedeLeaderboard : public Panel {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  void Setup() {}
  void Close() override { Coordinator().OpenHome(); }
};
