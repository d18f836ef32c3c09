/*
 * Turns a tap or a random draw into one answer of piece and die value. Wait stores the player, the
 * moves on offer and the answer to call; OnTouch then finds that player's piece near the finger
 * and either answers at once or opens the chooser, whose result leads to the same Choose. The
 * stored answer doubles as the waiting flag: Choose and End empty it, after which taps do nothing
 * until the next Wait.
 */
#include "match/board/MoveChoice.h"

#include <QLineF>
#include <QRandomGenerator>

#include "model/EventBroker.h"
#include "platform/EnumName.h"
#include "platform/GlobalLogger.h"

namespace {

constexpr double fingerRadius = 0.9;  // squares

QList<PieceMoveData> Usable(const QList<PieceMoveData>& moves) {
  QList<PieceMoveData> usable;
  std::ranges::copy_if(moves, std::back_inserter(usable), &PieceMoveData::usable);
  return usable;
}

}  // namespace

void MoveChoice::Wait(BoardPlayerPlaceId placeId, PlayerGameID playerId, const MoveOptions& moveablePieces,
                      Answer doneAction) {
  // A chooser left from the turn before would still offer its old values, so it goes before the
  // new moves come in.
  tooltipManager.Close();
  waitPlayerPlaceID = placeId;
  waitPlayerID = playerId;
  waitMoveablePieces = moveablePieces;
  waitForPlayerMove_DoneAction = std::move(doneAction);
}

void MoveChoice::End() {
  tooltipManager.Close();
  waitForPlayerMove_DoneAction = {};
}

void MoveChoice::OnTouch(const QPointF& place) {
  if (!waitForPlayerMove_DoneAction) return;
  if (const PieceView* piece = PieceUnder(place))
    piece->passed == 0 ? HandleInput_Base(*piece) : HandleInput_Track(*piece);
  else if (const SquareInfo* square = pieces.SquareAt(place); square && square->childern.isEmpty())
    GlobalLogger::LogWarning("OnTouch(" + EnumName(square->kind) + ") :: childCount is Zero ");
}

// The waiting player's piece that a finger means: it covers more than the square, and pieces stand upright.
const PieceView* MoveChoice::PieceUnder(const QPointF& place) const {
  const PieceView* nearest = nullptr;
  // Starts at the reach of a finger and shrinks with each closer piece, so the nearest one wins,
  // the first among equals, and null comes back when none is nearer than 0.9.
  double least = fingerRadius;
  for (const PieceView* piece : pieces.Of(waitPlayerPlaceID)) {
    const QPointF body = piece->square->position - QPointF(0, 0.5 * piece->scale);
    const double distance = QLineF(place, body).length();
    if (distance >= least) continue;
    least = distance;
    nearest = piece;
  }
  return nearest;
}

void MoveChoice::HandleInput_Base(const PieceView& piece) {
  const QList<PieceMoveData> moves = Usable(waitMoveablePieces.Get(piece.pieceID));
  if (moves.isEmpty()) return;
  tooltipManager.Close();
  GlobalLogger::Log("MOVEABLE VALUES:");
  for (const PieceMoveData& move : moves) GlobalLogger::Log(move.diceValue);
  // No chooser opens for a piece in its base: a usable 6 wins, else the first usable value, so 1
  // and 6 give 6.
  const bool six = std::ranges::find(moves, 6, &PieceMoveData::diceValue) != moves.end();
  if (six) GlobalLogger::Log("FOUND 6");
  Choose(piece.pieceID, six ? 6 : moves.first().diceValue);
}

void MoveChoice::HandleInput_Track(const PieceView& piece) {
  if (piece.piecePosState() == PiecePosState::InFinal) GlobalLogger::Log("OnTouch(Final)");
  int pieceID = piece.pieceID;
  // Own pieces that share a square are looked up under their lowest id: a tap on 3, standing with
  // 1, moves 1.
  for (const PieceView* other : piece.square->childern)
    if (other->placeId == piece.placeId) pieceID = std::min(pieceID, other->pieceID);
  const QList<PieceMoveData>* moves = waitMoveablePieces.Find(pieceID);
  if (!moves) return;
  tooltipManager.Close();
  const QList<PieceMoveData> usable = Usable(*moves);
  if (usable.isEmpty()) return;
  if (moves->size() == 1)
    Choose(pieceID, usable.first().diceValue);
  else
    OpenChooser(*pieces.Find(waitPlayerPlaceID, pieceID), usable);
}

void MoveChoice::OpenChooser(const PieceView& piece, const QList<PieceMoveData>& moves) {
  tooltipManager.ShowToolTipWithValues(moves, waitPlayerID, piece);
  // Added after the chooser is shown, as showing may close an open one, which drops the handler
  // kept under the same key.
  Events()->ToolTipResult.Add(&tooltipManager, [this, id = piece.pieceID](int value) {
    tooltipManager.Close();
    Choose(id, value, "Tooltip Result for ");
  });
}

void MoveChoice::Choose(int pieceID, int diceValue, const QString& how) {
  GlobalLogger::Log(how +
                    QStringLiteral("targetPieceID : %1, targetDiceValue : %2 !").arg(pieceID).arg(diceValue));
  // Emptied before the call, so that the answer can start the next Wait without having it wiped
  // afterwards.
  const Answer answer = std::exchange(waitForPlayerMove_DoneAction, {});
  if (answer) answer(pieceID, diceValue, DoneActionType::Clicked);
}

void MoveChoice::MovePieceRandomly(const MoveOptions& moveablePieces, const Answer& doneAction) {
  End();
  QList<PieceMoveData> usable;
  for (const auto& [pieceID, moves] : moveablePieces)
    for (PieceMoveData move : Usable(moves)) {
      move.pieceID = pieceID;
      usable.append(move);
    }
  GlobalLogger::Log(QStringLiteral("Valid Piece number: %1").arg(usable.size()));
  // Without a usable move doneAction isn't called.
  if (usable.isEmpty()) return GlobalLogger::LogError("no piece can move");
  // The lot is drawn among moves, not pieces: a piece with two usable values is twice as likely as
  // one with a single value.
  const PieceMoveData& move = usable[QRandomGenerator::global()->bounded(usable.size())];
  GlobalLogger::Log(QStringLiteral("MovePieceRandomly pieceID : %1, diceValue : %2 .")
                        .arg(move.pieceID)
                        .arg(move.diceValue));
  if (doneAction) doneAction(move.pieceID, move.diceValue, DoneActionType::TimerFinished);
}
