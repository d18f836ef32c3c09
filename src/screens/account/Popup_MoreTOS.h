#pragma once

#include "frame/Popup.h"

// The terms in full.
class Popup_MoreTOS : public Popup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  void Setup() { Appear(); }
  void Close() override { CloseAloud(); }
};
