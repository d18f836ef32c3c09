#pragma once

#include "frame/Popup.h"

// A short notice that closes itself.
class Popup_SmoothMessage : public Popup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  VIEW(QString, text);

  void Setup(const QString& message);
  void Close() override;
  void OnEscapeButton() override {}
};
