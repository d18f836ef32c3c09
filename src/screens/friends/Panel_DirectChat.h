#pragma once

#include <optional>

#include "frame/ClientCoordinator.h"
#include "realtime/client/Records.h"

// Two friends talk.
class Panel_DirectChat : public Panel {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  void Setup(const std::optional<RealtimeChannel>& /*channel*/, const QString& /*username*/) {}
  void Close() override { Coordinator().OpenHome(); }
};
