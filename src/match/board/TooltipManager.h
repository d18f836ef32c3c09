#pragma once

#include <QPointF>

#include "engine/MatchState.h"
#include "match/ScaledItem.h"
#include "platform/Rows.h"

class PieceView;

// An item's place in the grid. The body of the chooser is round where its name says so.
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
  VIEW(bool, interactable){true};

  TooltipItemState state = TooltipItemState::None;

  Q_INVOKABLE void Click();
  Q_INVOKABLE bool isEdge(bool right, bool down) const;  // whether that corner is the chooser's own
};

// The chooser beside a piece that can use more than one of the rolled values. One is open at a time.
class TooltipManager : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the board")

 public:
  static inline QPointer<TooltipManager> instance;  // the one that is open

  VIEW(bool, open){false};
  VIEW(int, color){0};  // the seat that chooses
  VIEW(int, columns){0};
  VIEW(int, rows){0};
  VIEW_OBJECT(ScaledItem, size);
  VIEW(QPointF, position);        // of its middle, in squares
  VIEW(bool, upsideDown){false};  // its first row is the lowest
  VIEW(bool, mirrored){false};    // its first column is the rightmost
  VIEW(QPointF, target);          // the middle of the piece
  VIEW(int, pointerTurn){0};      // degrees: 0 points left, 90 down

  VIEW_ROWS(TooltipItem, items);

  void ShowToolTipWithValues(const QList<PieceMoveData>& moveData, PlayerGameID seat,
                             const PieceView& targetPiece);
  void Close();

 private:
  void AddItem(int diceValue, int column, int row, TooltipItemState state);
  void Place(int lastRowSize);
};
