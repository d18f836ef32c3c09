/*
 * Carries out a decided move as a chain of timed hops. MovePiece stores the end callback in the
 * piece, updates the markers of the square it leaves and starts Hop, which calls itself again
 * through the `done` of each flight until no hops are left. TakePieceOutBoard breaks that chain
 * and sends the piece to its base; PutPiece places it without a flight. Progress and square change
 * when a flight starts, while the picture follows, so whatever needs the old square has to come
 * before pieces.Move.
 */
#include "match/board/PieceMoves.h"

#include "platform/GlobalLogger.h"
#include "services/audio/AudioManager.h"

namespace {

using Curve = QEasingCurve;

// grow, stay, shrink, fly: seconds; largest size, curves of size and flight, height, turns
constexpr PieceStep takePieceIn{0.05, 0.05, 0.05, 0.1, 0, Curve::Linear, Curve::Linear, 0.9};
constexpr PieceStep takePieceFinal{0.05, 0.05, 0.05, 0.1, 0, Curve::OutCubic, Curve::Linear, 0.35};
// Its size changes add up to 0.1 s but the flight takes 0.8 s, so the piece has its base size long
// before it lands.
constexpr PieceStep takePieceOut{0, 0.05, 0.05, 0.8, 4.0 / 3, Curve::OutCubic, Curve::OutCubic, 2.2, 1};
constexpr PieceStep movePieceTrack{0.04, 0.04, 0.04, 0.05, 1.25, Curve::Linear, Curve::InOutCubic, 0.3};
constexpr PieceStep movePieceFinal = movePieceTrack;
constexpr PieceStep movePieceFinal_Last{0.1, 0.2, 0.05, 0.1, 1.5, Curve::InOutCubic, Curve::InOutCubic, 0.6};

// When those who stay behind on a square close up.
constexpr double takePieceOut_UpdateParentSquare_Delay = 0.01;
constexpr double movePieceTrack_UpdateParentSquare_Delay = movePieceTrack.upScale;
constexpr double movePieceFinal_UpdateParentSquare_Delay = 0.1;
constexpr double movePieceFinal_Last_UpdateParentSquare_Delay = 0.2;
constexpr double movePieceFinal_Last_Animation_Delay = 0.01;

const PieceStep& StepTo(int passed) {
  if (passed == 1) return takePieceIn;
  if (passed < BoardConstantData::BoardSize) return movePieceTrack;
  if (passed == BoardConstantData::BoardSize) return takePieceFinal;
  return passed < BoardGeometry::homeProgress ? movePieceFinal : movePieceFinal_Last;
}

double UpdateParentSquareDelay(int passed) {
  // Chosen by the progress ahead, though the delay is for the square left behind: 0.04 s along the
  // track, 0.1 s in the column and 0.2 s for the last step.
  if (passed <= BoardConstantData::BoardSize) return movePieceTrack_UpdateParentSquare_Delay;
  return passed < BoardGeometry::homeProgress ? movePieceFinal_UpdateParentSquare_Delay
                                              : movePieceFinal_Last_UpdateParentSquare_Delay;
}

bool HasFlag(int actionValue, SquareAction flag) {
  return (actionValue & int(flag)) != 0;
}

}  // namespace

void PieceMoves::MovePiece(PieceView& piece, int moveNumber, int squareAction, Action moveActionDone) {
  GlobalLogger::Log("MovePiece started");
  GlobalLogger::Log(QStringLiteral("MoveNumber : %1").arg(moveNumber));
  // An earlier move that is still under way gets its end called before its callback is replaced.
  EndMove(piece);
  piece.moveEnd = std::move(moveActionDone);
  LeaveMarkedSquare(piece, squareAction);
  Hop(piece, moveNumber, squareAction);
  GlobalLogger::Log("MovePiece ended");
}

void PieceMoves::Hop(PieceView& piece, int hopsLeft, int squareAction) {
  if (hopsLeft <= 0) return EndMove(piece);
  AudioManager::Instance().PlayFromSoundGroup("PIECE-MOVE");
  const int passed = piece.passed + 1;
  LayOut(*piece.square, UpdateParentSquareDelay(passed));
  pieces.Move(piece, passed);
  piece.order = PieceView::movingSprOrder;
  piece.Go(StepTo(passed), piece.square->position, PieceConstantData::inSquare_Scale,
           [this, &piece, hopsLeft, squareAction] {
             piece.square->UpdateChildern();
             Hop(piece, hopsLeft - 1, squareAction);
           });
  // Comes as the last flight starts, and after Go, which would cancel the delay that PlayArrival
  // sets on the piece.
  if (hopsLeft == 1) PlayArrival(piece, squareAction);
}

void PieceMoves::PlayArrival(PieceView& piece, int squareAction) {
  if (piece.passed == BoardGeometry::homeProgress) {
    Clock().Delay(&piece, movePieceFinal_Last_Animation_Delay, [&piece] {
      emit piece.playReachFinal(piece.square->position);
      AudioManager::Instance().Play("PIECE-SCORE");
    });
  }
  const int square = BoardGeometry::TrackIndex(piece.placeId, piece.passed);
  if (square < 0) return;
  if (piece.passed > 1 && safeSquares.contains(square)) AudioManager::Instance().Play("MOVE-TO-SAFE");
  // When both flags are set the safe sign wins, since TurnOn leaves a marked square as it is.
  if (HasFlag(squareAction, SquareAction::EnterSafe)) markers.TurnOnSafe(square);
  if (HasFlag(squareAction, SquareAction::EnterCastle)) markers.TurnOnCastle(square, piece.sideColorType);
}

void PieceMoves::TakePieceOutBoard(PieceView& piece, Action doneMoveAction) {
  GlobalLogger::Log("TakePieceOutBoard");
  // FlyHome cancels the hops that would have reached EndMove, so the end is called here. It is
  // taken out first, so that a move begun by doneMoveAction keeps its own.
  const Action moveEnd = std::exchange(piece.moveEnd, {});
  if (piece.passed > 0)
    FlyHome(piece, std::move(doneMoveAction));
  else if (doneMoveAction)
    doneMoveAction();
  if (moveEnd) moveEnd();
}

void PieceMoves::FlyHome(PieceView& piece, Action doneMoveAction) {
  GlobalLogger::Log("_TakePieceOutBoard");
  const int square = BoardGeometry::TrackIndex(piece.placeId, piece.passed);
  markers.TurnOff(SquareMarker::Kind::Castle, square);
  if (!pieces.HasOpponentPieceAt(piece)) markers.TurnOff(SquareMarker::Kind::Safe, square);
  LayOut(*piece.square, takePieceOut_UpdateParentSquare_Delay);
  pieces.Move(piece, 0);
  piece.order = PieceView::movingSprOrder;
  piece.Go(takePieceOut, piece.square->position, PieceConstantData::inBase_Scale, std::move(doneMoveAction));
  // doneMoveAction comes after 0.1 s but the landing after 0.8 s, so the slot has a timer of its
  // own. It must follow Go, which cancels the piece's timers.
  Clock().Delay(&piece, takePieceOut.move, [slot = piece.square] { slot->UpdateChildern(); });
}

void PieceMoves::PutPiece(PieceView& piece, int passed) {
  const SquareInfo* left = piece.square;
  LeaveMarkedSquare(piece, 0);
  pieces.Move(piece, passed);
  piece.Rest(piece.square->position,
             passed == 0 ? PieceConstantData::inBase_Scale : PieceConstantData::inSquare_Scale);
  left->UpdateChildern();
  piece.square->UpdateChildern();

  const int square = BoardGeometry::TrackIndex(piece.placeId, passed);
  // Safe comes before castle; the count is taken after the move and includes the piece just put,
  // so a castle takes two.
  if (safeSquares.contains(square))
    markers.TurnOnSafe(square);
  else if (square >= 0 && pieces.CountAt(*piece.square, piece.placeId) > 1)
    markers.TurnOnCastle(square, piece.sideColorType);
  EndMove(piece);
}

// The marker stays only while those who remain earn it.
void PieceMoves::LeaveMarkedSquare(const PieceView& piece, int squareAction) {
  const int square = BoardGeometry::TrackIndex(piece.placeId, piece.passed);
  const bool alone = piece.square->childern.size() < 2;
  if (alone || HasFlag(squareAction, SquareAction::ExitSafe))
    markers.TurnOff(SquareMarker::Kind::Safe, square);
  // The leaving piece is still counted, so three are needed for two to remain.
  if (pieces.CountAt(*piece.square, piece.placeId) < 3 || HasFlag(squareAction, SquareAction::ExitCastle))
    markers.TurnOff(SquareMarker::Kind::Castle, square);
}

void PieceMoves::LayOut(const SquareInfo& square, double delay) {
  // Kept under this object, not the piece, so the piece's next Go doesn't cancel it. The square
  // must outlive the delay.
  Clock().Delay(this, delay, [&square] { square.UpdateChildern(); });
}

void PieceMoves::EndMove(PieceView& piece) {
  // Emptied before the call, so the end runs once and may start another move of the same piece.
  if (const Action moveEnd = std::exchange(piece.moveEnd, {})) moveEnd();
}
