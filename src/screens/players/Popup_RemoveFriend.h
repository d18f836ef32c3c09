#pragma once

#include "frame/AloudPopup.h"

// Before a friendship ends.
class Popup_RemoveFriend : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  void Setup(const QString& /*velmoraNumericId*/) { Appear(); }
};
