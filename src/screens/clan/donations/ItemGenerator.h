#pragma once

#include <QtQml/qqmlregistration.h>

#include <functional>

#include "platform/ViewValue.h"

// Tokens that fly one after another to their target, where each is counted. FlyingTokens.qml draws them.
class ItemGenerator : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of a screen")

 public:
  static constexpr int pool = 12;  // more never fly at once

  VIEW(int, tokens){0};  // that fly
  VIEW(int, landed){0};

  // Ignored while others are flying.
  void StartAnimation(int rewardCount, std::function<void()> onComplete,
                      std::function<void(int landed)> onPieceMoveEnded = {});
  bool IsAnimating() const { return isAnimating; }

 signals:
  void started();

 private:
  void Land();

  bool isAnimating = false;
  std::function<void()> onComplete;
  std::function<void(int)> onPieceMoveEnded;
};
