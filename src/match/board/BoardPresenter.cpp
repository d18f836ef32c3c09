/*
 * Carries out on the board what the match decided. Setup must come first: it fixes the seat order,
 * the own place and the safe squares, and spawns the pieces that other calls look up. In a turn, a
 * wait call hands the options to choice, then the result call ends that choice and sends the piece
 * on through moves. Callbacks travel with the step, so they may run after the call has returned.
 */
#include "match/board/BoardPresenter.h"

#include "platform/EnumName.h"
#include "services/assets/CosmeticLoader.h"
#include "services/audio/AudioManager.h"

void BoardPresenter::Setup(PlayerGameID playerID, const SeatOrder& seats,
                           const PlayerCards& playerSmallDatas) {
  GlobalLogger::Log("Board Setup PlayerID : " + EnumName(playerID));
  order = seats;
  selfPlaceID = order.Get(playerID);
  // Two seats give six safe squares, four give eight, and any other number gives none.
  moves.safeSquares = BoardGeometry::SafeSquares(order.Size());
  const auto cosmetics = Cosmetics();
  cosmetics->GetBoardData(playerSmallDatas.Get(playerID).currentBoard, [&](const auto& asset) {
    boardPicture = asset.GetBoardSprite(SideColorType(playerID));
  });
  for (const auto& [seat, place] : order) {
    const auto color = SideColorType(seat);
    const auto asset = cosmetics->GetPieceData(playerSmallDatas.Get(seat).currentPiece);
    pieces.SpawnPieces(place, color, asset ? asset->GetSprite(color) : QUrl());
  }
}

void BoardPresenter::OnChangeTurn(BoardPlayerPlaceId placeId) {
  choice.End();
  for (const auto& [seat, place] : order) ShowOffAuraAll(place);
  // BoardPieces::Move reads this flag, so in other players' turns a piece that reaches an ordinary
  // track square goes behind those already there.
  pieces.newcomersInFront = placeId == selfPlaceID;
}

void BoardPresenter::OnMove_WaitSelf(BoardPlayerPlaceId placeId, PlayerGameID playerId,
                                     const MoveOptions& moveablePieces, MoveAction doneAction) {
  UpdatePieceAura(placeId, moveablePieces);
  choice.Wait(placeId, playerId, moveablePieces, std::move(doneAction));
}

// Unlike the wait for the own player, this marks no piece; the choice itself is started the same
// way.
void BoardPresenter::OnMove_WaitOthers(BoardPlayerPlaceId placeId, PlayerGameID playerId,
                                       const MoveOptions& moveablePieces, MoveAction doneAction) {
  choice.Wait(placeId, playerId, moveablePieces, std::move(doneAction));
}

void BoardPresenter::UpdatePieceAura(BoardPlayerPlaceId placeId, const MoveOptions& moveablePieces) {
  QList<int> movable;
  // One usable option is enough: a piece with two options, of which one is usable, gets marked.
  for (const auto& [pieceID, options] : moveablePieces)
    if (std::ranges::any_of(options, &PieceMoveData::usable)) movable.append(pieceID);
  ShowOffAuraAll(placeId);
  if (movable.isEmpty())
    GlobalLogger::LogWarning(
        "There is an Error in movable dict, cause in this stage there is not any weird state (means pieces "
        "are in base ...)");
  ShowOnAura(placeId, movable);
}

void BoardPresenter::ShowOnAura(BoardPlayerPlaceId placeId, const QList<int>& pieceIDs) {
  for (const int pieceID : pieceIDs) {
    PieceView* piece = pieces.Find(placeId, pieceID);
    if (!piece) continue;
    piece->beat.EnablePieceScaleBeatAnimation();
    if (piece->piecePosState() == PiecePosState::InTrack) piece->order = piece->order + 10;
    piece->aura.EnableAura();
  }
}

// Covers all pieces of the place, marked or not, so callers needn't know which were lit.
void BoardPresenter::ShowOffAuraAll(BoardPlayerPlaceId placeId) {
  for (PieceView* piece : pieces.Of(placeId)) {
    piece->beat.DisablePieceScaleBeatAnimation();
    piece->aura.DisableAura();
    if (piece->piecePosState() == PiecePosState::InTrack) piece->square->UpdateChildern();
  }
}

void BoardPresenter::OnMove_ResultSelf(PlayerGameID, BoardPlayerPlaceId placeId, int pieceID, int moveAmount,
                                       int passed, int squareAction, Action doneAction) {
  choice.End();
  ShowOffAuraAll(placeId);
  // doneAction is copied in, since the end may come after this call has returned, from the clock
  // or from the move.
  const Action moveEnd = [this, placeId, doneAction] {
    ShowOffAuraAll(placeId);
    if (doneAction) doneAction();
  };
  if (left.contains(placeId)) return moveEnd();  // it moved before its player gave up
  // A move ends on 1 to 57, never in base. A number outside moves nothing, but the end still
  // comes, three seconds later.
  if (passed < 1 || passed > BoardGeometry::homeProgress) {
    GlobalLogger::LogError(QStringLiteral("Passed is not valid!: %1").arg(passed));
    Clock().Delay(this, 3, moveEnd);
    return;
  }
  PieceView* piece = pieces.Find(placeId, pieceID);
  if (!piece) {
    GlobalLogger::LogError(
        QStringLiteral("Error there is not any piece %1 at %2").arg(pieceID).arg(EnumName(placeId)));
    return moveEnd();
  }
  // From 0 with a 6, hops is 1 and passed must be 1; from 50 with a 4, hops is 4 and passed must
  // be 54.
  const int hops = piece->passed == 0 ? 1 : moveAmount;  // whatever was rolled, it leads to the start square
  // The reported progress wins. From 10 with a 3 the sum is 13; if 15 was reported, PutPiece sets
  // the piece on 15 and no hops are made.
  if (piece->passed + hops != passed) {
    GlobalLogger::LogError(QStringLiteral("a piece at %1 can't come to %2 with %3")
                               .arg(piece->passed)
                               .arg(passed)
                               .arg(moveAmount));
    moves.PutPiece(*piece, passed);
    return moveEnd();
  }
  moves.MovePiece(*piece, hops, squareAction, moveEnd);
}

void BoardPresenter::OnPieceCapture(BoardPlayerPlaceId hittedPlaceId, int hittedPieceID,
                                    BoardPlayerPlaceId hitterPlaceID, int hitterPieceID, Action doneAction) {
  GlobalLogger::Log("OnPieceCapture");
  GlobalLogger::Log("hittedPlaceId: " + EnumName(hittedPlaceId));
  GlobalLogger::Log(QStringLiteral("hittedPieceID: %1").arg(hittedPieceID));
  GlobalLogger::Log("hitterPlaceID: " + EnumName(hitterPlaceID));
  GlobalLogger::Log(QStringLiteral("hitterPieceID: %1").arg(hitterPieceID));
  // Emitted before either piece is looked up, so listeners hear of the capture even when one isn't
  // found.
  emit captured(int(hittedPlaceId), int(hitterPlaceID));
  if (PieceView* hitter = pieces.Find(hitterPlaceID, hitterPieceID))
    emit hitter->playHit(hitter->square->position);
  // The action is moved away only in the first branch, so the second can still call it.
  if (PieceView* hitted = pieces.Find(hittedPlaceId, hittedPieceID)) {
    moves.TakePieceOutBoard(*hitted, std::move(doneAction));
  } else {
    GlobalLogger::LogError("Error there is not any piece in base");
    if (doneAction) doneAction();
  }
}

void BoardPresenter::MovePiecesInstantly(BoardPlayerPlaceId placeId, const PlayerPiecesDatas& playerPieces,
                                         Action moveActionDone) {
  GlobalLogger::Log("MOVING INSTANTLY FOR PLACE ID: " + EnumName(placeId));
  for (const auto& [pieceID, passed] : playerPieces.piecePosData) {
    GlobalLogger::Log(QStringLiteral("Restore Piece%1 With Passed: %2").arg(pieceID).arg(passed));
    PieceView* piece = pieces.Find(placeId, pieceID);
    // Here 0 is allowed, as a restored piece may still be in base. A bad entry is logged and the
    // rest are still placed.
    if (piece && passed >= 0 && passed <= BoardGeometry::homeProgress)
      moves.PutPiece(*piece, passed);
    else
      GlobalLogger::LogError("the board has no such place");
  }
  if (moveActionDone) moveActionDone();
}

void BoardPresenter::KillPlayer(BoardPlayerPlaceId placeId) {
  // Noted first, so a move result that arrives later for this place ends without moving a piece.
  left.append(placeId);
  for (PieceView* piece : pieces.Of(placeId)) moves.TakePieceOutBoard(*piece);
}

void BoardPresenter::OnFinishGameSelf() {
  AudioManager::Instance().Play("WIN");
}

void BoardPresenter::OnFinishGameOthers() {
  AudioManager::Instance().Play("LOSE");
}

void BoardPresenter::OnCancelGame() {
  AudioManager::Instance().Play("LOSE");
}
