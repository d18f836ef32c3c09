#pragma once

#include <QtQml/qqmlregistration.h>

#include <QUrl>

#include "model/UserSmallData.h"
#include "platform/ViewValue.h"

// How a player shows himself, wherever he does: a row of a list, a seat, a place on the podium. What else
// such a place shows belongs to a class of its own that derives from this.
class PlayerView : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of a screen")

 public:
  VIEW(QString, nameText);  // as everybody may read it
  VIEW(QUrl, avatarImage);
  VIEW(QUrl, frameImage);
  VIEW(int, level){0};
  VIEW(QUrl, levelStar);

  QString velmoraNumericId;

  void ShowPlayer(const UserSmallData& player);

 private:
  int shown = 0;  // grows with each player: pictures that come late are not the next one's
};
