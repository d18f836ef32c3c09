/*
 * Builds the chooser of die values and puts it next to a piece. ShowToolTipWithValues closes the
 * one that is open, fills rows of three with the help of Grid and lets Place find the spot from
 * the piece's position. A click on an item sends its value out through Events(); Close drops the
 * handler for that result together with the items, so closing without a click chooses nothing.
 */
#include "match/board/TooltipManager.h"

#include "match/board/PieceView.h"
#include "match/board/SquareInfo.h"
#include "model/EventBroker.h"
#include "platform/GlobalLogger.h"

namespace {

constexpr int rowSize = 3;
constexpr double unit = 4;  // squares; the distances below are in units

struct Grid {
  int count;

  int Rows() const { return (count + rowSize - 1) / rowSize; }
  // Rows before the last are full: 5 values give rows of 3 and 2.
  int SizeOf(int row) const { return row < Rows() - 1 ? rowSize : count - rowSize * (Rows() - 1); }
  bool IsCentred(int row) const { return row == 1 && SizeOf(row) == 1; }  // one below three, in the middle

  // Which of an item's corners nobody else covers.
  TooltipItemState StateOf(int row, int column) const {
    using enum TooltipItemState;
    if (count == 1) return Single;
    if (Rows() == 1) return column == 0 ? Left : column == count - 1 ? Right : Middle;
    // A lone item below stands in the middle and leaves both left corners free. Four values give
    // Left, Middle, Right, Down; five give UpLeft, Middle, Right, DownLeft, DownRight.
    if (row == 0 && column == 0) return IsCentred(1) ? Left : UpLeft;
    if (row == 0 && column == 2) return SizeOf(1) < rowSize ? Right : UpRight;
    if (row == 0 || row < Rows() - 1) return Middle;
    if (IsCentred(row)) return Down;
    if (column == 0) return DownLeft;
    return column == SizeOf(row) - 1 ? DownRight : Middle;
  }
};

}  // namespace

void TooltipItem::Click() {
  if (!interactable) return;
  // Cleared before the call, so a second click sends nothing.
  interactable = false;
  Events()->CallToolTipResult(int(diceValue));
}

bool TooltipItem::isEdge(bool right, bool down) const {
  using enum TooltipItemState;
  switch (state) {
    case Left:
      return !right;
    case Right:
      return right;
    case DownLeft:
      return down && !right;
    case Down:
      return down;
    case DownRight:
      return down && right;
    case UpLeft:
      return !down && !right;
    case UpRight:
      return !down && right;
    case Single:
      return true;
    default:
      return false;
  }
}

void TooltipManager::ShowToolTipWithValues(const QList<PieceMoveData>& moveData, PlayerGameID seat,
                                           const PieceView& targetPiece) {
  // This may be the very same chooser, whose old items and handler must go before new ones come.
  if (instance) instance->Close();
  instance = this;
  open = true;
  color = int(seat);
  size.scale = 0;
  size.ScaleTo(1, 0.2, QEasingCurve::OutBack);
  const Grid grid{int(moveData.size())};
  columns = std::min(grid.count, rowSize);
  rows = grid.Rows();
  GlobalLogger::Log(grid.SizeOf(rows - 1));
  for (int row = 1; row < rows; ++row) GlobalLogger::Log(QStringLiteral("N++: %1").arg(row));
  GlobalLogger::Log(QStringLiteral("Last Row%1").arg(rows - 1));
  for (int i = 0; i < grid.count; ++i) {
    const int row = i / rowSize, column = i % rowSize;
    AddItem(moveData[i].diceValue, grid.IsCentred(row) ? 1 : column, row, grid.StateOf(row, column));
  }
  target = targetPiece.square->position - QPointF(0, 0.5);
  Place(grid.SizeOf(rows - 1));
}

void TooltipManager::AddItem(int diceValue, int column, int row, TooltipItemState state) {
  auto* item = new TooltipItem;
  item->diceValue = diceValue;
  item->column = column;
  item->row = row;
  item->state = state;
  items.Append(item);
}

// Above or below the piece, or beside it when the chooser is high and the edge near.
void TooltipManager::Place(int lastRowSize) {
  const QPointF piece = target;
  const double x = (piece.x() - 7) / unit;
  // Points to the middle column, 7, from pieces more than about 5 squares off: column 13 gives 1.5
  // and so -1, column 1 gives -1.5 and so 1.
  const int inwards = x > 1.26 ? -1 : x < -1.26 ? 1 : 0;
  const bool upperHalf = piece.y()<7, beside = rows> 1 && inwards != 0;

  QPointF offset;
  if (beside)
    offset = {1.1 * inwards, 0};
  else if (rows == 1)
    offset = {inwards * std::array{0.0, 0.3, 0.55}.at(lastRowSize - 1), 0.5};
  else
    offset = {0, rows == 2 ? 0.8 : lastRowSize == 1 ? 0.5 : 1.1};
  // The offsets are written for the upper half, where a chooser that isn't beside the piece hangs
  // below it; in the lower half it goes above. A single row of three for a target at (13, 3) moves
  // by (-2.2, 2) squares to (10.8, 5).
  if (!upperHalf) offset.ry() *= -1;

  position = piece + offset * unit;
  upsideDown = upperHalf && !beside;
  mirrored = beside && inwards < 0;
  // Turned back towards the piece: a chooser on its left points right, one below it points up.
  pointerTurn = beside ? (mirrored ? 180 : 0) : upperHalf ? -90 : 90;
}

// Whoever closes it ends what waited for its result.
void TooltipManager::Close() {
  if (!open) return;
  if (instance == this) instance = nullptr;
  Events()->ToolTipResult.Remove(this);
  open = false;
  while (items.size() > 0) items.Remove(items.at(0));
}
