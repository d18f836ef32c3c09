#pragma once

#include <QUrl>

#include "screens/home/buttons/HomeButton.h"

// Boosters for sale, or the time that the bought one has left.
class BoosterPurcheasableButton : public HomeButton {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the home screen")

 public:
  VIEW(bool, active){false};
  VIEW(QUrl, icon);
};
