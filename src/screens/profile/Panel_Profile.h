#pragma once

#include "frame/ClientCoordinator.h"

// The player's own room: who he is, how far he has come, what he plays with.
class Panel_Profile : public Panel {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  void Setup(bool /*openPhoneNumberLinkPopup*/) {}
  void Close() override { Coordinator().OpenHome(); }
};
