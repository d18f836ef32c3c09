#include "engine/Square.h"

#include <algorithm>
#include <array>

#include "platform/EnumName.h"
#include "platform/GlobalLogger.h"

static auto IsRivalOf(const Piece& piece) {
  return [&piece](const Piece* other) { return other->PlayerId != piece.PlayerId; };
}

bool NormalSquare::CheckCaptureBy(const Piece& piece) const {
  return std::any_of(pieces.begin(), pieces.end(), IsRivalOf(piece));
}

PlayerGameID NormalSquare::CheckPathBlocked(PlayerGameID currentPlayer) const {
  if (pieces.size() < 2) return currentPlayer;
  std::array<int, 4> counts{};
  for (const Piece* piece : pieces) ++counts[int(piece->PlayerId)];
  for (int seat = 0; seat < 4; ++seat) {
    const PlayerGameID player{seat};
    if (player == currentPlayer || counts[seat] < 2) continue;
    GlobalLogger::LogWarning([&] { return "CheckPathBlocked :: " + EnumName(player); });
    return player;
  }
  return currentPlayer;
}

Piece* NormalSquare::PieceCaptureWith(const Piece& piece) {
  const auto rival = std::find_if(pieces.begin(), pieces.end(), IsRivalOf(piece));
  if (rival == pieces.end()) return nullptr;
  Piece* captured = *rival;
  pieces.erase(rival);
  return captured;
}
