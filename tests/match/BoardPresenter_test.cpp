/*
 * Plays moves, captures and departures on a four-player board and checks where pieces land, which
 * markers show and when the match may go on. Put places a piece at once, while Move and Capture
 * start animations that run as the test advances the shared GameClock. Each of these two passes a
 * callback that raises a counter: the match waits for it, so it has to come exactly once, even for
 * messages that make no sense.
 */
#include "match/board/BoardPresenter.h"

#include <gmock/gmock.h>

#include "tests/match/RegisteredServices.h"
#include "tests/services/audio/AskedSounds.h"

using enum BoardPlayerPlaceId;
using enum PlayerGameID;

struct BoardPresenterTest : testing::Test {
  RegisteredServices services;
  BoardPresenter board;
  int done = 0;

  BoardPresenterTest() {
    SeatOrder order;
    // Seat and place get the same number. Put and Move depend on this when they turn a place into
    // a player's id.
    for (int seat = 0; seat < 4; ++seat) order[PlayerGameID(seat)] = BoardPlayerPlaceId(seat);
    board.Setup(Player_Zero, order, {});
    board.OnChangeTurn(DownLeft);
  }

  static void Run(double seconds) { GameClock::Instance().Advance(seconds); }
  void Put(BoardPlayerPlaceId place, int pieceID, int passed) {
    board.MovePiecesInstantly(place, {PlayerGameID(place), {{pieceID, passed}}}, {});
  }
  void Move(BoardPlayerPlaceId place, int pieceID, int moveAmount, int passed, int squareAction = 0) {
    board.OnMove_ResultSelf(PlayerGameID(place), place, pieceID, moveAmount, passed, squareAction,
                            [this] { ++done; });
  }
  void Capture(BoardPlayerPlaceId hitted, int hittedPiece) {
    board.OnPieceCapture(hitted, hittedPiece, DownLeft, 0, [this] { ++done; });
  }
  const PieceView& Piece(BoardPlayerPlaceId place, int pieceID) { return *board.pieces.Find(place, pieceID); }
  // A resting piece lies on its square, full-sized in its base and at three quarters elsewhere.
  // The lift is compared with a tolerance because it is the result of floating-point steps.
  void ExpectAtRest(const PieceView& piece, int passed) {
    EXPECT_EQ(piece.passed, passed);
    EXPECT_EQ(piece.position, piece.square->position);
    EXPECT_EQ(piece.scale, passed == 0 ? 1 : 0.75);
    EXPECT_NEAR(piece.lift, 0, 1e-9);
  }
  // Walks the 52 squares in rising order, so a test can list the expected squares in sequence.
  QList<int> Markers(SquareMarker::Kind kind) {
    QList<int> squares;
    for (int square = 0; square < 52; ++square)
      if (const SquareMarker* marker = board.markers.At(square); marker && marker->kind == kind)
        squares << square;
    return squares;
  }
};

TEST_F(BoardPresenterTest, AMoveEndsOnceWhenThePieceHasLanded) {
  struct Case {
    int from, moveAmount, passed;
    double seconds;
  };
  // Leaving the base is one hop of 0.15 seconds, whatever the six says. The hop that ends at home
  // takes longer, 0.35 seconds against 0.15 for the one from 51 to 52.
  for (const Case& c : {Case{0, 6, 1, 0.15},
                        {9, 5, 14, 0.6},
                        {49, 6, 55, 0.75},
                        {46, 6, 52, 0.75},
                        {51, 1, 52, 0.15},
                        {51, 6, 57, 0.98},
                        {56, 1, 57, 0.35}}) {
    Put(DownLeft, 1, c.from);
    done = 0;
    Move(DownLeft, 1, c.moveAmount, c.passed);
    // Looks a millisecond before the end and a millisecond after it, which pins down the duration.
    // The further second below shows that the callback isn't repeated.
    Run(c.seconds - 0.001);
    EXPECT_EQ(done, 0) << c.passed;
    Run(0.002);
    EXPECT_EQ(done, 1) << c.passed;
    Run(1);
    EXPECT_EQ(done, 1) << c.passed;
    ExpectAtRest(Piece(DownLeft, 1), c.passed);
  }
}

TEST_F(BoardPresenterTest, EachHopIsHeardAndSoIsWhereItEnds) {
  // Listens before the piece is placed, so the exact list also shows that placing it makes no
  // sound.
  const AskedSounds sounds;
  Put(DownLeft, 0, 7);
  Move(DownLeft, 0, 2, 9);
  Run(1);
  EXPECT_THAT(sounds, testing::ElementsAre("PIECE-MOVE", "PIECE-MOVE", "MOVE-TO-SAFE"));
}

TEST_F(BoardPresenterTest, AResultThatCantBeDrawnIsPutInPlace) {
  struct Case {
    int from, moveAmount, passed;
  };
  // In each case the roll and the result disagree: a piece at home can't go on, a six from the
  // base leads to 1 and not 54, and 10 + 3 isn't 20. The result wins, and the piece is there
  // without any time passing.
  for (const Case& c : {Case{57, 3, 57}, {0, 6, 54}, {30, 4, 1}, {10, 3, 20}, {50, 2, 57}}) {
    Put(DownLeft, 2, c.from);
    done = 0;
    Move(DownLeft, 2, c.moveAmount, c.passed);
    EXPECT_EQ(done, 1);
    ExpectAtRest(Piece(DownLeft, 2), c.passed);
  }
}

TEST_F(BoardPresenterTest, TheMatchGoesOnAfterSenselessMessages) {
  // Neither piece 7 nor piece 9 exists, and a piece in its base can't be captured. All three
  // messages are answered at once.
  Move(DownLeft, 7, 3, 20);
  Capture(DownRight, 9);
  Capture(DownRight, 1);  // it waits in its base
  EXPECT_EQ(done, 3);
  // Results of 0 and 900 steps lie outside the way from 1 to 57, but the callbacks must come all
  // the same.
  Move(DownLeft, 1, 3, 0);
  Move(DownLeft, 1, 3, 900);
  Run(3);
  EXPECT_EQ(done, 5);
}

TEST_F(BoardPresenterTest, ACapturedPieceFliesHomeWhileTheMatchGoesOn) {
  // Covers a piece on the track and one in its final column.
  for (const int passed : {20, 54}) {
    done = 0;
    Put(UpRight, 3, passed);
    Capture(UpRight, 3);
    // The callback comes about 0.1 seconds after the capture, while the piece is still on its way.
    // It has landed by 0.9.
    Run(0.101);
    EXPECT_EQ(done, 1);
    EXPECT_NE(Piece(UpRight, 3).position, Piece(UpRight, 3).square->position);
    Run(0.8);
    ExpectAtRest(Piece(UpRight, 3), 0);
  }
}

TEST_F(BoardPresenterTest, APlayerWhoLeavesEndsTheMoveOfTheirPiece) {
  Put(UpLeft, 1, 57);
  Put(UpLeft, 2, 10);
  // Counts the pieces at home for each place. Only UpLeft has one, at 57.
  EXPECT_THAT(board.pieces.home.value(), testing::ElementsAre(0, 1, 0, 0));
  Move(UpLeft, 2, 6, 16);
  // The move of six takes 0.75 seconds, so the player leaves in the middle of it. The callback
  // must come right then, and the stopped animation must not call it again.
  Run(0.3);
  board.KillPlayer(UpLeft);
  EXPECT_EQ(done, 1);
  Run(2);
  EXPECT_EQ(done, 1);
  for (int pieceID = 0; pieceID < 4; ++pieceID) ExpectAtRest(Piece(UpLeft, pieceID), 0);
  EXPECT_THAT(board.pieces.home.value(), testing::ElementsAre(0, 0, 0, 0));
}

TEST_F(BoardPresenterTest, PiecesOnOneSquareStayTellableApart) {
  for (int pieceID = 0; pieceID < 4; ++pieceID) Put(DownLeft, pieceID, 9);
  // UpLeft starts on square 13, so its 48 steps give 13 + 47 = 60, which wraps to 8. That is also
  // where DownLeft's pieces stand after 9 steps.
  Put(UpLeft, 0, 48);
  Run(1);
  QList<QPointF> places;
  QList<int> orders;
  for (const PieceView* piece : Piece(UpLeft, 0).square->childern) {
    // Compares each piece with those before it, so no two of the five may share a spot.
    for (const QPointF& place : places) EXPECT_GT((place - piece->position).manhattanLength(), 0);
    places << piece->position;
    orders << piece->order;
  }
  EXPECT_THAT(orders, testing::ElementsAre(3, 4, 5, 6, 7));
}

TEST_F(BoardPresenterTest, MarkersFollowTheFlagsOfMoves) {
  const int enterSafe = int(SquareAction::EnterSafe), enterCastle = int(SquareAction::EnterCastle);
  const int exitSafe = int(SquareAction::ExitSafe), exitCastle = int(SquareAction::ExitCastle);
  using enum SquareMarker::Kind;
  // The second lets each move finish, markers included, before the next begins.
  const auto play = [&](int pieceID, int moveAmount, int passed, int squareAction) {
    Move(DownLeft, pieceID, moveAmount, passed, squareAction);
    Run(1);
  };

  play(0, 6, 1, enterSafe);
  EXPECT_THAT(Markers(Safe), testing::ElementsAre(0));
  play(0, 5, 6, exitSafe);
  play(1, 6, 1, enterSafe);
  // Piece 0 already stands on square 5, so the arrival makes a castle there, while the other flag
  // takes away the safe marker on square 0.
  play(1, 5, 6, exitSafe | enterCastle);
  EXPECT_THAT(Markers(Castle), testing::ElementsAre(5));
  EXPECT_THAT(Markers(Safe), testing::IsEmpty());
  play(1, 3, 9, exitCastle | enterSafe);
  // Two pieces now stand on square 8, which is safe as well. The safe marker stays and no castle
  // replaces it.
  play(0, 3, 9, enterCastle);
  EXPECT_THAT(Markers(Safe), testing::ElementsAre(8));
  EXPECT_THAT(Markers(Castle), testing::IsEmpty()) << "one marker a square";
}

TEST_F(BoardPresenterTest, AMarkerGoesWithThePieceThatTurnsIntoItsColumn) {
  Put(DownLeft, 0, 51);
  Put(DownLeft, 1, 51);
  // Placing two pieces on one square makes a castle without any flag from a move.
  EXPECT_THAT(Markers(SquareMarker::Kind::Castle), testing::ElementsAre(50));
  Move(DownLeft, 0, 1, 52, int(SquareAction::ExitCastle));
  // The clock hasn't moved since the move began, so the marker goes at the start and not on
  // landing.
  EXPECT_THAT(Markers(SquareMarker::Kind::Castle), testing::IsEmpty());
}

TEST_F(BoardPresenterTest, ASafeMarkerStaysWhileAnyPieceStandsThere) {
  Put(UpLeft, 0, 1);
  // DownLeft's 14 steps and UpLeft's first both lead to square 13, so the marker has to outlast
  // the first player to leave.
  Put(DownLeft, 0, 14);
  board.KillPlayer(UpLeft);
  EXPECT_THAT(Markers(SquareMarker::Kind::Safe), testing::ElementsAre(13));
  board.KillPlayer(DownLeft);
  EXPECT_THAT(Markers(SquareMarker::Kind::Safe), testing::IsEmpty());
}

TEST_F(BoardPresenterTest, NewcomersStandInFrontInTheOwnTurnOnly) {
  // UpLeft's 47 steps and DownLeft's 8 both end on square 7. Once it is UpLeft's turn, its pieces
  // come first in the list, led by the one that arrived last.
  Put(UpLeft, 0, 47);
  Put(DownLeft, 0, 8);
  board.OnChangeTurn(UpLeft);
  Put(UpLeft, 1, 47);
  EXPECT_THAT(Piece(UpLeft, 0).square->childern,
              testing::ElementsAre(&Piece(UpLeft, 1), &Piece(UpLeft, 0), &Piece(DownLeft, 0)));
}
