#pragma once

#include <QtQml/qqmlregistration.h>

#include "platform/ViewValue.h"

// A page behind one of the home screen's tabs.
class Page : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the home screen")

 public:
  VIEW(bool, shown){false};
  VIEW(QString, coinAmountText);
  VIEW(QString, gemAmountText);

  virtual void OnShown() {}  // also when its tab is chosen once more
  virtual void OnHidden() {}
};
