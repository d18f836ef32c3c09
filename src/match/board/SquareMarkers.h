#pragma once

#include <QPointF>

#include "platform/Rows.h"
#include "platform/ViewValue.h"

enum class SideColorType;

// The sign on a square whose pieces can't be captured.
class SquareMarker : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("made by the board")

 public:
  enum class Kind { Safe, Castle };

  SquareMarker(Kind kind, int square) : kind(kind), square(square) {}

  const Kind kind;
  const int square;  // of the track

  VIEW(QPointF, position);  // (column, row)
  VIEW(int, color){-1};     // of a castle's owner
  VIEW(double, alpha){0};
};

// The signs on the track, one a square.
class SquareMarkers : public QObject {
  Q_OBJECT

 public:
  using Kind = SquareMarker::Kind;

  Rows<SquareMarker> views;

  void TurnOnSafe(int square);
  void TurnOnCastle(int square, SideColorType owner);
  void TurnOff(Kind kind, int square);  // fades it away
  void TurnOffAll(Kind kind);           // at once
  const SquareMarker* At(int square) const;

 private:
  void TurnOn(Kind kind, int square, SideColorType color);
  void FadeTo(SquareMarker* marker, double time, double targetAlpha, std::function<void()> done = {});

  QList<SquareMarker*> shown;  // without those that fade away
};
