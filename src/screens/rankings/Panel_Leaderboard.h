#pragma once

#include "frame/ClientCoordinator.h"

// The ranking: the three best on their plinths, the rest beneath, and the player's own row always in sight.
class Panel_Leaderboard : public Panel {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  void Setup() {}
  void Close() override { Coordinator().OpenHome(); }
};
