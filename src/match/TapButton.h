#pragma once

#include <QtQml/qqmlregistration.h>

#include <functional>

#include "platform/ViewValue.h"

// A button whose meaning changes from one wait to the next.
class TapButton : public QObject {
  Q_OBJECT
  QML_ANONYMOUS

 public:
  VIEW(bool, interactable){false};

  std::function<void()> onClick;

  Q_INVOKABLE void Click() {
    const auto action = onClick;  // it may replace itself
    if (interactable && action) action();
  }
};
