#pragma once

#include "engine/ILudoGameViewPort.h"
#include "match/board/MoveChoice.h"
#include "match/board/PieceMoves.h"

// The board of a match: its picture, its pieces, and the moves that players choose on it. It shows what the
// match decided and works with places, never seats. What takes an action ends by calling it once.
class BoardPresenter : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the match")
  Q_PROPERTY(RowsModel* markers READ Markers CONSTANT)
  Q_PROPERTY(TooltipManager* tooltipManager READ Chooser CONSTANT)

 public:
  using Action = std::function<void()>;
  using MoveAction = MoveChoice::Answer;  // (piece id, die value, how it was answered)

  VIEW(QUrl, boardPicture);
  VIEW_OBJECT(BoardPieces, pieces);
  SquareMarkers markers;

  BoardPresenter() : moves(pieces, markers), choice(pieces) {}

  void Setup(PlayerGameID playerID, const SeatOrder& order, const PlayerCards& playerSmallDatas);
  void OnChangeTurn(BoardPlayerPlaceId placeId);

  void OnRoll_Wait() { choice.End(); }
  void OnRoll_Result() { choice.End(); }
  void OnWaitReRoll() {}

  void OnMove_WaitSelf(BoardPlayerPlaceId placeId, PlayerGameID playerId, const MoveOptions& moveablePieces,
                       MoveAction doneAction);  // marks the pieces that may move
  void OnMove_WaitOthers(BoardPlayerPlaceId placeId, PlayerGameID playerId, const MoveOptions& moveablePieces,
                         MoveAction doneAction);
  void MovePieceRandomly(const MoveOptions& moveablePieces, const MoveAction& doneAction) {
    choice.MovePieceRandomly(moveablePieces, doneAction);
  }
  void OnTouch(const QPointF& place) { choice.OnTouch(place); }  // (column, row)

  void OnMove_ResultSelf(PlayerGameID playerID, BoardPlayerPlaceId placeId, int pieceID, int moveAmount,
                         int passed, int squareAction, Action doneAction);
  void OnPieceCapture(BoardPlayerPlaceId hittedPlaceId, int hittedPieceID, BoardPlayerPlaceId hitterPlaceID,
                      int hitterPieceID, Action doneAction);
  void MovePiecesInstantly(BoardPlayerPlaceId placeId, const PlayerPiecesDatas& playerPieces,
                           Action moveActionDone);
  void KillPlayer(BoardPlayerPlaceId placeId);

  void ShowOnAura(BoardPlayerPlaceId placeId, const QList<int>& pieceIDs);
  void ShowOffAuraAll(BoardPlayerPlaceId placeId);

  // The end of a match
  void TurnOffAllSafeSquares() { markers.TurnOffAll(SquareMarker::Kind::Safe); }
  void TurnOffAllCastleSquares() { markers.TurnOffAll(SquareMarker::Kind::Castle); }
  void OnFinishGameSelf();
  void OnFinishGameOthers();
  void OnCancelGame();

 signals:
  void captured(int hitPlace, int hitterPlace);

 private:
  void UpdatePieceAura(BoardPlayerPlaceId placeId, const MoveOptions& moveablePieces);
  RowsModel* Markers() { return &markers.views; }
  TooltipManager* Chooser() { return &choice.tooltipManager; }

  SeatOrder order;
  BoardPlayerPlaceId selfPlaceID = BoardPlayerPlaceId::DownLeft;
  QList<BoardPlayerPlaceId> left;  // whose players gave up
  PieceMoves moves;
  MoveChoice choice;
};
