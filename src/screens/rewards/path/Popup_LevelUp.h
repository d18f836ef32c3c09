#pragma once

#include <QUrl>

#include "frame/ClickPopup.h"

// Shows a new level: its badge takes the place of the old one.
class Popup_LevelUp : public ClickPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  VIEW(QUrl, levelStarImage);
  VIEW(QString, levelNumberText);
  VIEW(QUrl, levelStarImageOld);
  VIEW(QString, levelNumberTextOld);

  void Setup();
  Q_INVOKABLE void LevelUpButton();  // closes, and asks who has won to rate the game
};
