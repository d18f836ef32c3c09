#pragma once

#include <QUrl>

#include "frame/Popup.h"

// A guest of the house shows something, and a button leads there.
class Popup_ProductPlacement : public Popup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  VIEW(QUrl, mainBanner);
  VIEW(QString, title);
  VIEW(QString, description);
  VIEW(QString, buttonLabel);

  void Setup();
  Q_INVOKABLE void OpenLink();
  void Close() override;

 private:
  QString link;
};
