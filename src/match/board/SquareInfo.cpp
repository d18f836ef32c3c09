/*
 * Spreads the pieces of one square so that each can be seen: fixed layouts for up to four, a
 * circle for more, while those in a base slot stand in its middle.
 */
#include "match/board/SquareInfo.h"

#include <numbers>

#include "match/board/PieceView.h"

namespace {

struct ChildTransform {
  QPointF position;  // from the middle of the square
  double scale;
};

// For 1, 2, 3 and 4 pieces. Those in front come last.
const QList<QList<ChildTransform>> layouts{
    {{{0, 0}, 0.75}},
    {{{-0.24, -0.08}, 0.64}, {{0.24, 0.08}, 0.64}},
    {{{-0.27, -0.16}, 0.56}, {{0.27, -0.1}, 0.56}, {{0, 0.18}, 0.56}},
    {{{-0.24, -0.2}, 0.52}, {{0.28, -0.16}, 0.52}, {{-0.28, 0.16}, 0.52}, {{0.24, 0.2}, 0.52}},
};

ChildTransform OnCircle(int index, int count) {
  constexpr double circleRadius = 0.3, targetScale = 0.5;
  const double angle = 2 * std::numbers::pi * index / count;
  // Starts on the right and runs anticlockwise, as rows grow downwards: index 1 of 5 stands at 72
  // degrees, about (0.09, -0.29).
  return {{circleRadius * std::cos(angle), -circleRadius * std::sin(angle)}, targetScale};
}

}  // namespace

void SquareInfo::UpdateChildern() const {
  const int count = int(childern.size());
  for (int i = 0; i < count; ++i) {
    const ChildTransform place = kind == Kind::Base ? ChildTransform{{}, PieceConstantData::inBase_Scale}
                                 : count <= layouts.size() ? layouts[count - 1][i]
                                                           : OnCircle(i, count);
    PieceView* piece = childern[i];
    // Skipped but still counted, so the others already leave its place free.
    if (piece->IsOnItsWay()) continue;  // it finds its place when it lands
    piece->Settle(position + place.position, place.scale);
    // Also takes a landed piece down from movingSprOrder; up to 18 pieces stay below its 21.
    piece->order = PieceView::pieceSprOrder + i;
  }
}
