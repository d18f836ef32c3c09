#pragma once

#include "frame/ClientCoordinator.h"

// A friend is found by his number, or among those who are around.
class Panel_AddFriend : public Panel {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  void Setup() {}
  void Close() override { Coordinator().OpenHome(); }
};
