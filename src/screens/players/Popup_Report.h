#pragma once

#include "frame/AloudPopup.h"

// Tells the makers of a player or a clan that misbehaves.
class Popup_Report : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  VIEW(bool, sent){false};

  void Setup(const QString& id);
  Q_INVOKABLE void SendButtonClicked();

 private:
  QString id = "0";
};
