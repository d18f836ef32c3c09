#include "match/board/TooltipManager.h"

#include "match/board/PieceView.h"
#include "match/board/SquareInfo.h"
#include "model/EventBroker.h"

namespace {

constexpr int rowSize = 3;
constexpr double unit = 4;  // squares; the distances below are in units

struct Grid {
  int count;

  int Rows() const { return (count + rowSize - 1) / rowSize; }
  int SizeOf(int row) const { return row < Rows() - 1 ? rowSize : count - rowSize * (Rows() - 1); }
  bool IsCentred(int row) const { return row == 1 && SizeOf(row) == 1; }  // one below three, in the middle

  // Which of an item's corners nobody else covers.
  TooltipItemState StateOf(int row, int column) const {
    using enum TooltipItemState;
    if (count == 1) return Single;
    if (Rows() == 1) return column == 0 ? Left : column == count - 1 ? Right : Middle;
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
  interactable = false;
  ServiceLocator::Find<EventBroker>()->CallToolTipResult(int(diceValue));
}

void TooltipManager::ShowToolTipWithValues(const QList<PieceMoveData>& moveData, PlayerGameID seat,
                                           const PieceView& targetPiece) {
  if (instance) instance->Close();
  instance = this;
  open = true;
  color = int(seat);
  const Grid grid{int(moveData.size())};
  for (int i = 0; i < grid.count; ++i) {
    const int row = i / rowSize, column = i % rowSize;
    AddItem(moveData[i].diceValue, grid.IsCentred(row) ? 1 : column, row, grid.StateOf(row, column));
  }
  Place(targetPiece.square->position, grid.Rows(), grid.SizeOf(grid.Rows() - 1));
}

void TooltipManager::AddItem(int diceValue, int column, int row, TooltipItemState state) {
  auto* item = new TooltipItem;
  item->diceValue = diceValue;
  item->column = column;
  item->row = row;
  item->state = int(state);
  item->size.ScaleTo(1, 0.2, QEasingCurve::OutBack);
  items.Append(item);
}

// Beside the piece, on the side where there is room.
void TooltipManager::Place(const QPointF& target, int rowCount, int lastRowSize) {
  const QPointF middle(7, 7);
  const double x = (target.x() - middle.x()) / unit;
  const bool right = x > 1.26, left = x < -1.26, upperHalf = target.y() < middle.y();
  const double inwards = right ? -1 : left ? 1 : 0;
  const bool beside = rowCount > 1 && inwards != 0;

  QPointF offset;  // in units, downwards
  if (beside)
    offset = {1.1 * inwards, 0};
  else if (rowCount == 1)
    offset = {inwards * std::array{0.0, 0.3, 0.55}.at(lastRowSize - 1), 0.5};
  else
    offset = {0, rowCount == 2 ? 0.8 : lastRowSize == 1 ? 0.5 : 1.1};
  if (!upperHalf) offset.ry() *= -1;

  position = target + offset * unit;
  upsideDown = upperHalf && !beside;
  mirrored = beside && right;
  pointer = target + (beside ? QPointF(0.15 * inwards, 0) : QPointF(0, upperHalf ? 0.15 : -0.15)) * unit;
  pointerTurn = beside ? (right ? 180 : 0) : upperHalf ? -90 : 90;
}

void TooltipManager::Close() {
  if (instance == this) instance = nullptr;
  open = false;
  while (items.size() > 0) items.Remove(items.at(0));
}
