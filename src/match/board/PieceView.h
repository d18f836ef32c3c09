#pragma once

#include <QUrl>

#include "match/ScaledItem.h"
#include "match/board/BoardGeometry.h"

enum class SideColorType;
class SquareInfo;

// The glow under a piece that may move.
class PieceAura : public ScaledItem {
  Q_OBJECT
  QML_ANONYMOUS

 public:
  struct TimeConstants {
    static constexpr double scaleToFullTime = 0.3;
    static constexpr double scaleToZeroTime = 0.05;
  };

  bool IsEnable = false;

  void EnableAura();
  void DisableAura();
};

// The pulse of a piece that may move: one beat a second long, then a pause.
class PieceBeatScale : public ScaledItem {
  Q_OBJECT
  QML_ANONYMOUS

 public:
  static constexpr double upBeatScale = 1.2;
  static constexpr double beatScaleTime = 0.5;  // one way
  static constexpr double beatStartDelayTime = 0.5;
  static constexpr double beatChainDelayTime = 1.7;

  PieceBeatScale() : ScaledItem(1) {}

  void EnablePieceScaleBeatAnimation();
  void DisablePieceScaleBeatAnimation() { isBeating = false; }

 private:
  void BeatAnimation();
  void EndBeat();

  bool isBeating = false;
  bool isBeatingRunning = false;
  QObject pause;  // owns the wait for the next beat
};

// One step of a piece: it grows, stays so and shrinks to its size at rest, while it flies over in an arc.
struct PieceStep {
  double upScale, downScale_Delay, downScale;  // seconds
  double move;                                 // seconds; the flight may outlast the rest
  double peak;                                 // of its size on a square; 0: as large as it is
  QEasingCurve::Type scaleCurve, moveCurve;
  double arc;     // how high it flies, in squares
  int turns = 0;  // it tumbles on its way

  constexpr double Seconds() const { return upScale + downScale_Delay + downScale; }
};

// A piece on the board: where it stands, and how it looks on its way.
class PieceView : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("made by the board presenter")
  Q_PROPERTY(int color READ Color CONSTANT)

 public:
  static constexpr int pieceSprOrder = 3;    // alone on a square
  static constexpr int movingSprOrder = 21;  // above everything else on the board

  PieceView(BoardPlayerPlaceId placeId, int pieceID, SideColorType sideColorType)
      : placeId(placeId), pieceID(pieceID), sideColorType(sideColorType) {}

  const BoardPlayerPlaceId placeId;
  const int pieceID;
  const SideColorType sideColorType;
  int passed = 0;  // its progress
  SquareInfo* square = nullptr;
  std::function<void()> moveEnd;  // of the move that it is on

  VIEW(QUrl, pieceSpr);
  VIEW(QPointF, position);  // (column, row)
  VIEW(double, scale){PieceConstantData::inBase_Scale};
  VIEW(double, lift){0};            // above the board, in squares; below 0 it is pressed flat
  VIEW(double, turn){0};            // degrees
  VIEW(int, order){pieceSprOrder};  // later ones are drawn above
  VIEW_OBJECT(PieceAura, aura);
  VIEW_OBJECT(PieceBeatScale, beat);

  int Color() const { return int(sideColorType); }
  PiecePosState piecePosState() const { return BoardGeometry::PosState(passed); }

  // A new way replaces the one before, whose `done` is then never called.
  void Go(const PieceStep& step, const QPointF& target, double endScale, std::function<void()> done);
  void Settle(const QPointF& place, double size);  // among those on its square
  void Rest(const QPointF& place, double size);    // at once
  bool IsOnItsWay() const { return onItsWay; }

 signals:
  void playHit(const QPointF& place);         // it captures another
  void playReachFinal(const QPointF& place);  // it comes home

 private:
  void Draw(const PieceStep& step, const QPointF& start, const QPointF& target, double startScale,
            double endScale, double seconds);

  bool onItsWay = false;
};
