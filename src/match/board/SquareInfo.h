#pragma once

#include <QList>
#include <QPointF>

class PieceView;

// A place for pieces: a base slot, a square of the track or one of a column. Those that share it stand in
// the order in which they are drawn.
class SquareInfo {
 public:
  enum class Kind { Base, Track, Final };

  SquareInfo(Kind kind, const QPointF& position) : kind(kind), position(position) {}

  const Kind kind;
  const QPointF position;  // (column, row)
  QList<PieceView*> childern;

  void UpdateChildern() const;  // lays them out, so that each is seen
};
