#pragma once

#include "engine/MatchState.h"
#include "match/board/BoardPieces.h"
#include "match/board/TooltipManager.h"

// The choice of a move: which piece, and which of the rolled values. A player taps it on the board, or it is
// drawn by lot.
class MoveChoice : public QObject {
  Q_OBJECT

 public:
  using Answer = std::function<void(int pieceId, int diceValue, DoneActionType)>;

  explicit MoveChoice(const BoardPieces& pieces) : pieces(pieces) {}

  TooltipManager tooltipManager;

  void Wait(BoardPlayerPlaceId placeId, PlayerGameID playerId, const MoveOptions& moveablePieces,
            Answer doneAction);
  void End();  // taps that come later choose nothing

  void OnTouch(const QPointF& place);
  void MovePieceRandomly(const MoveOptions& moveablePieces, const Answer& doneAction);

 private:
  const PieceView* PieceUnder(const QPointF& place) const;
  void HandleInput_Base(const PieceView& piece);
  void HandleInput_Track(const PieceView& piece);
  void OpenChooser(const PieceView& piece, const QList<PieceMoveData>& moves);
  void Choose(int pieceID, int diceValue, const QString& how = {});

  const BoardPieces& pieces;
  Answer waitForPlayerMove_DoneAction;  // none: nobody is waited for
  BoardPlayerPlaceId waitPlayerPlaceID = BoardPlayerPlaceId::DownLeft;
  PlayerGameID waitPlayerID = PlayerGameID::Player_Zero;
  MoveOptions waitMoveablePieces;
};
