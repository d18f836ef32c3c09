#pragma once

#include <QPointF>

#include "engine/MatchState.h"
#include "match/ScaledItem.h"
#include "platform/Rows.h"

class PieceView;

// Which corners of an item's body are the chooser's own, by its place in the grid.
enum class TooltipItemState {
  None = 0,
  Left = 1,
  Middle = 2,
  Right = 3,
  DownLeft = 4,
  Down = 5,
  DownRight = 6,
  UpLeft = 7,
  UpRight = 8,
  Single = 9
};

// A die value to choose.
class TooltipItem : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("made by the chooser")

 public:
  VIEW(int, diceValue){0};
  VIEW(int, column){0};
  VIEW(int, row){0};
  VIEW(int, state){int(TooltipItemState::None)};
  VIEW(bool, interactable){true};
  VIEW_OBJECT(ScaledItem, size);

  Q_INVOKABLE void Click();
};

// The chooser beside a piece that can use more than one of the rolled values. One is open at a time.
class TooltipManager : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the board")
  Q_PROPERTY(RowsModel* items READ Items CONSTANT)

 public:
  static inline QPointer<TooltipManager> instance;  // the one that is open

  VIEW(bool, open){false};
  VIEW(int, color){0};            // the seat that chooses
  VIEW(QPointF, position);        // of its middle, in squares
  VIEW(bool, upsideDown){false};  // its first row is the lowest
  VIEW(bool, mirrored){false};    // its first column is the rightmost
  VIEW(QPointF, pointer);
  VIEW(int, pointerTurn){0};

  void ShowToolTipWithValues(const QList<PieceMoveData>& moveData, PlayerGameID seat,
                             const PieceView& targetPiece);
  void Close();

 private:
  void AddItem(int diceValue, int column, int row, TooltipItemState state);
  void Place(const QPointF& target, int rowCount, int lastRowSize);
  RowsModel* Items() { return &items; }

  Rows<TooltipItem> items;
};
