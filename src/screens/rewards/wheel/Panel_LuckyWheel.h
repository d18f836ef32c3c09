#pragma once

#include "frame/ClientCoordinator.h"

// The lucky wheel on its trestle, with two who cheer: free once a day, then for coins or tokens.
class Panel_LuckyWheel : public Panel {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  void Setup() {}
  void Close() override { Coordinator().OpenHome(); }
};
