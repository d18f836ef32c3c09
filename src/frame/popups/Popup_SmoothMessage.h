#pragma once

#include "frame/ClickPopup.h"

// A short notice that closes itself.
class Popup_SmoothMessage : public ClickPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  VIEW(QString, text);

  void Setup(const QString& message);
  void OnEscapeButton() override {}
};
