#pragma once

#include <QtQml/qqmlregistration.h>

#include <QEasingCurve>
#include <QUrl>

#include "model/UserSmallData.h"
#include "platform/ViewValue.h"

// One player's banner of the start of a match: it slides in from its side, and out again.
class MatchBanner : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the start of a match")

 public:
  static constexpr double offscreenOffsetX = 1200;

  VIEW(QString, nameText);
  VIEW(QString, numberText);
  VIEW(int, level){0};
  VIEW(int, seat){0};  // gives the colour
  VIEW(QUrl, avatar);
  VIEW(QUrl, frame);
  VIEW(QUrl, banner);
  VIEW(double, offsetX){0};  // from its place of rest

  void Setup(const UserSmallData& player, int number);
  void PrepareHidden(bool enterFromLeft) { offsetX = Hidden(enterFromLeft); }
  void PlayEnterAnimation(double duration, double delay);
  void PlayExitAnimation(bool toLeft, double duration, double delay);

 private:
  static double Hidden(bool left) { return left ? -offscreenOffsetX : offscreenOffsetX; }
  void SlideTo(double end, double duration, double delay, QEasingCurve::Type curve);
};
