#pragma once

#include <QtQml/qqmlregistration.h>

#include <functional>

#include "platform/ViewValue.h"

// Clans to choose from; below them, at the thumb, a clan of one's own.
class PlayerHasNoGroupSection : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the clan's tab")

 public:
  void Setup(std::function<void(int section)> /*switchSections*/) {}  // each time it is shown
};
