#pragma once

#include "match/board/PieceView.h"
#include "match/board/SquareInfo.h"
#include "platform/Rows.h"

// The squares of the board and the pieces that stand on them.
class BoardPieces : public QObject {
  Q_OBJECT
  QML_ANONYMOUS

 public:
  BoardPieces();

  VIEW(QList<int>, home){QList<int>(4)};  // how many came home, by place

  bool newcomersInFront = true;  // while the own player moves, else those who reach a square go behind

  VIEW_ROWS(PieceView, views);

  void SpawnPieces(BoardPlayerPlaceId placeId, SideColorType sideColorType, const QUrl& pieceSpr);

  PieceView* Find(BoardPlayerPlaceId placeId, int pieceID) const;  // none when the place has no such piece
  QList<PieceView*> Of(BoardPlayerPlaceId placeId) const;
  static int CountAt(const SquareInfo& square, BoardPlayerPlaceId placeId);
  bool HasOpponentPieceAt(const PieceView& piece) const;
  const SquareInfo* SquareAt(const QPointF& place) const;  // none beside them

  // It belongs to its new square from here on; its picture stays where it is.
  void Move(PieceView& piece, int passed);

 private:
  SquareInfo& SquareOf(BoardPlayerPlaceId placeId, int pieceID, int passed);

  std::vector<SquareInfo> cells_TS;                        // the track, in walking order
  std::array<std::vector<SquareInfo>, 4> BaseChildern_TS;  // by place: slot k is where piece k waits
  std::array<std::vector<SquareInfo>, 4> SideFinalpath;    // by place, up to the home square
};
