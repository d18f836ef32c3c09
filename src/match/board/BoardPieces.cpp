/*
 * Builds the squares once and keeps pieces and squares pointing at each other. Move is where that
 * link changes: it updates the old square's childern, the home count, the piece's progress and its
 * new square together. The lookups only read these lists. Pieces hold pointers into the square
 * vectors, so those must not grow after the constructor.
 */
#include "match/board/BoardPieces.h"

BoardPieces::BoardPieces() {
  using Kind = SquareInfo::Kind;
  for (int i = 0; i < BoardConstantData::BoardSize; ++i)
    cells_TS.emplace_back(Kind::Track, BoardGeometry::TrackSquare(i));
  for (int place = 0; place < 4; ++place) {
    for (int slot = 0; slot < 4; ++slot)
      BaseChildern_TS[place].emplace_back(Kind::Base,
                                          BoardGeometry::BaseSlot(BoardPlayerPlaceId(place), slot));
    for (int step = 0; step < 6; ++step)
      SideFinalpath[place].emplace_back(Kind::Final,
                                        BoardGeometry::FinalSquare(BoardPlayerPlaceId(place), step));
  }
}

void BoardPieces::SpawnPieces(BoardPlayerPlaceId placeId, SideColorType sideColorType, const QUrl& pieceSpr) {
  for (int pieceID = 0; pieceID < 4; ++pieceID) {
    auto* piece = new PieceView(placeId, pieceID, sideColorType);
    piece->pieceSpr = pieceSpr;
    // This gives the piece its base slot first, as Rest reads the position from piece->square.
    Move(*piece, 0);
    piece->Rest(piece->square->position, PieceConstantData::inBase_Scale);
    views.Append(piece);
  }
}

PieceView* BoardPieces::Find(BoardPlayerPlaceId placeId, int pieceID) const {
  for (PieceView* piece : Of(placeId))
    if (piece->pieceID == pieceID) return piece;
  return nullptr;
}

QList<PieceView*> BoardPieces::Of(BoardPlayerPlaceId placeId) const {
  QList<PieceView*> pieces;
  for (int i = 0; i < views.size(); ++i)
    if (views.at(i)->placeId == placeId) pieces.append(views.at(i));
  return pieces;
}

int BoardPieces::CountAt(const SquareInfo& square, BoardPlayerPlaceId placeId) {
  return int(std::ranges::count(square.childern, placeId, &PieceView::placeId));
}

// The piece is among the childern of its own square, so two of its side and one other give 2 < 3,
// true.
bool BoardPieces::HasOpponentPieceAt(const PieceView& piece) const {
  return CountAt(*piece.square, piece.placeId) < piece.square->childern.size();
}

const SquareInfo* BoardPieces::SquareAt(const QPointF& place) const {
  const auto within = [&](const SquareInfo& square) {
    const QPointF offset = place - square.position;
    // Both edges count, so neighbours share a border and the first group wins: (6.5, 13) touches
    // track square (6, 13) and column square (7, 13), and yields the track.
    return std::abs(offset.x()) <= 0.5 && std::abs(offset.y()) <= 0.5;
  };
  QList<const std::vector<SquareInfo>*> groups{&cells_TS};
  for (int side = 0; side < 4; ++side) groups << &BaseChildern_TS[side] << &SideFinalpath[side];
  for (const auto* group : groups)
    if (const auto found = std::ranges::find_if(*group, within); found != group->end()) return &*found;
  return nullptr;
}

void BoardPieces::Move(PieceView& piece, int passed) {
  if (piece.square) piece.square->childern.removeOne(&piece);
  // Reaching 57 gives 1 - 0 = 1, going from 57 back to 0 gives 0 - 1 = -1, and a move that doesn't
  // touch 57 gives 0.
  const int gain =
      int(passed == BoardGeometry::homeProgress) - int(piece.passed == BoardGeometry::homeProgress);
  if (gain != 0) {
    QList<int> counts = home;
    counts[int(piece.placeId)] += gain;
    home = counts;
  }
  piece.passed = passed;
  piece.square = &SquareOf(piece.placeId, piece.pieceID, passed);
  // The end of childern is the front. Only on the track, past the start square, can a newcomer go
  // to index 0, behind the rest.
  const bool inFront = newcomersInFront || passed == 1 || piece.piecePosState() != PiecePosState::InTrack;
  piece.square->childern.insert(inFront ? piece.square->childern.size() : 0, &piece);
}

SquareInfo& BoardPieces::SquareOf(BoardPlayerPlaceId placeId, int pieceID, int passed) {
  switch (BoardGeometry::PosState(passed)) {
    case PiecePosState::InBase:
      return BaseChildern_TS[int(placeId)].at(pieceID);
    case PiecePosState::InTrack:
      // Place 1 with progress 40 stands at (40 + 13 - 1) % 52 = 0, where the track closes.
      return cells_TS.at(BoardGeometry::TrackIndex(placeId, passed));
    case PiecePosState::InFinal:
      break;
  }
  // Progress 52 is step 0 and 57 is step 5; beyond that, at() throws.
  return SideFinalpath[int(placeId)].at(passed - BoardConstantData::BoardSize);
}
