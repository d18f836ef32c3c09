#pragma once

#include "engine/LudoGameModel.h"

// Puts a piece where it stands after so much progress, its seat's own count included.
inline void PlacePiece(LudoGameModel& game, int seat, int pieceId, int progress) {
  Player& player = game.gameProcessor.GetPlayer(PlayerGameID(seat));
  Piece& piece = player.Pieces[pieceId];
  piece.Passed = progress;
  piece.OnHomeColumn = progress > 51;
  piece.Position = piece.OnHomeColumn ? progress - 52 : (player.StartPosition + progress - 1) % Board::SIZE;
  game.gameProcessor.board.MovePieceToBoardPosition(piece);
  if (progress == 57) ++player.PiecesFinished;
}
