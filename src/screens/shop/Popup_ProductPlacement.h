#pragma once

#include <QUrl>

#include "frame/ClickPopup.h"

// A sponsor's advert: a banner, some words, and a button that opens its address.
class Popup_ProductPlacement : public ClickPopup {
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

 private:
  QString link;
};
