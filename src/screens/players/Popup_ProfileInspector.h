#pragma once

#include "frame/AloudPopup.h"

// Another player's card.
class Popup_ProfileInspector : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  void Setup(const QString& /*velmoraNumericId*/, bool /*publicProfile*/, int /*groupPopupCounter*/) {
    Appear();
  }
};
