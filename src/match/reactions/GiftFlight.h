#pragma once

#include <QtQml/qqmlregistration.h>

#include <QUrl>

#include "platform/ViewValue.h"

// A gift on its way from one avatar to another, and what it does there.
class GiftFlight : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("made when a gift comes")

 public:
  VIEW(int, sender){0};  // places
  VIEW(int, receiver){0};
  VIEW(double, way){0};  // the share that is behind it
  VIEW(double, hit){0};  // the same of what it does when it arrives
  VIEW(QUrl, icon);
  VIEW(QList<QUrl>, hitPictures);
  VIEW(bool, spins){false};  // as it flies
};
