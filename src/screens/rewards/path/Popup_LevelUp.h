#pragma once

#include <QUrl>

#include "frame/Popup.h"

// The new level's badge takes the place of the old one, which steps aside.
class Popup_LevelUp : public Popup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  VIEW(QUrl, levelStarImage);
  VIEW(QString, levelNumberText);
  VIEW(QUrl, levelStarImageOld);
  VIEW(QString, levelNumberTextOld);

  void Setup();
  void Close() override;
  Q_INVOKABLE void LevelUpButton();  // closes, and asks who has won to rate the game
};
