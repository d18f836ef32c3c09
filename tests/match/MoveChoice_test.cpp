/*
 * Checks how a touch on the board becomes a choice of piece and die value. Wait opens the input
 * for the own place, DownLeft, and gives the board the moves with a callback; after a Tap the
 * board either reports a choice, which lands in chosen, or opens the chooser. Put sets a piece on
 * its square first, since Tap aims at the square where the piece stands.
 */
#include <gmock/gmock.h>

#include "match/board/BoardPresenter.h"
#include "match/board/LudoInputManager.h"
#include "match/dice/DicePresenter.h"
#include "tests/match/RegisteredServices.h"

using enum BoardPlayerPlaceId;
using enum PlayerGameID;
using testing::ElementsAre;
using testing::IsEmpty;

struct MoveChoiceTest : testing::Test {
  RegisteredServices services;
  BoardPresenter board;
  DicePresenter dice;
  LudoInputManager input{dice, board};
  QList<std::pair<int, int>> chosen;  // piece, die value

  MoveChoiceTest() {
    board.Setup(Player_Zero, {{Player_Zero, DownLeft}, {Player_Two, UpRight}}, {});
    board.OnChangeTurn(DownLeft);
  }

  BoardPresenter::MoveAction Note() {
    return [this](int pieceID, int value, DoneActionType) { chosen.append({pieceID, value}); };
  }
  void Wait(const MoveOptions& options) {
    // Both steps are needed: the input lets touches of this place through, and the board holds the
    // moves and the callback. Ending either one ends the choice.
    input.TurnOnPlayerMovePiece(DownLeft, true);
    board.OnMove_WaitSelf(DownLeft, Player_Zero, options, Note());
  }
  void Put(BoardPlayerPlaceId place, int pieceID, int passed) {
    board.MovePiecesInstantly(place, {PlayerGameID(place), {{pieceID, passed}}}, {});
  }
  void Tap(BoardPlayerPlaceId place, int pieceID, const QPointF& beside = {}) {
    input.Touch(board.pieces.Find(place, pieceID)->square->position + beside);
  }
  QList<int> Offered() {
    QList<int> values;
    for (int i = 0; i < Chooser().items.size(); ++i) values << Chooser().items.at(i)->diceValue;
    return values;
  }
  TooltipManager& Chooser() { return *board.property("tooltipManager").value<TooltipManager*>(); }
  // Blocked moves come first whatever the order of the arguments, and usable ones follow as given,
  // which is the order the chooser offers them in. The last field marks a move as usable.
  static QList<PieceMoveData> Moves(std::initializer_list<int> usable,
                                    std::initializer_list<int> blocked = {}) {
    QList<PieceMoveData> moves;
    for (const int value : blocked) moves.append({0, value, 0, false});
    for (const int value : usable) moves.append({0, value, 0, true});
    return moves;
  }
};

TEST_F(MoveChoiceTest, ATapChooses) {
  struct Case {
    const char* name;
    int passed;
    QList<PieceMoveData> moves;
    QList<std::pair<int, int>> chosen;
    QList<int> offered;
  };
  // From base, with 0 passed, the 6 is taken at once although the 3 is marked usable too. On the
  // way, a single usable move is taken without a question, but one beside a blocked move is still
  // offered: at 54, a usable 2 and a blocked 5 give an offer of just 2.
  for (const Case& c : {
           Case{"a six takes a piece out", 0, Moves({3, 6}), {{1, 6}}, {}},
           Case{"a blocked piece stays in base", 0, Moves({}, {6}), {}, {}},
           Case{"one value needs no question", 5, Moves({4}), {{1, 4}}, {}},
           Case{"a blocked piece stays", 5, Moves({}, {4}), {}, {}},
           Case{"two values are offered", 5, Moves({6, 3}), {}, {6, 3}},
           Case{"only usable values are offered", 54, Moves({2}, {5}), {}, {2}},
           Case{"no value is offered", 5, Moves({}, {5, 6}), {}, {}},
       }) {
    SCOPED_TRACE(c.name);
    chosen.clear();
    Put(DownLeft, 1, c.passed);
    Wait({{1, c.moves}});
    Tap(DownLeft, 1);
    EXPECT_EQ(chosen, c.chosen);
    EXPECT_EQ(Offered(), c.offered);
  }
}

TEST_F(MoveChoiceTest, TheChooserAnswersOnce) {
  Put(DownLeft, 1, 5);
  Wait({{1, Moves({6, 3})}});
  Tap(DownLeft, 1);
  // The values stand as given, 6 then 3, so index 1 is the 3. The second click comes after the
  // answer and must not add another.
  TooltipItem* three = Chooser().items.at(1);
  three->Click();
  three->Click();
  EXPECT_THAT(chosen, ElementsAre(std::pair(1, 3)));
  EXPECT_FALSE(TooltipManager::instance);
  Tap(DownLeft, 1);
  EXPECT_EQ(chosen.size(), 1) << "the wait is over";
}

TEST_F(MoveChoiceTest, WhatComesNextEndsTheWait) {
  const std::function<void()> next[] = {
      [&] { board.OnChangeTurn(UpRight); },
      [&] { board.OnRoll_Wait(); },
      [&] { board.OnMove_ResultSelf(Player_Zero, DownLeft, 1, 0, 5, 0, {}); },
      [&] {
        board.MovePieceRandomly({{1, Moves({6})}}, {});
      },
      [&] { input.TurnOffInput(DownLeft, true); },
  };
  Put(DownLeft, 1, 5);
  for (const auto& event : next) {
    Wait({{1, Moves({6, 3})}, {2, Moves({6})}});
    Tap(DownLeft, 1);
    event();
    // Piece 2 has a single 6, so this tap would choose at once if the wait were still on.
    Tap(DownLeft, 2);
    EXPECT_THAT(chosen, IsEmpty());
  }
}

TEST_F(MoveChoiceTest, AFingerMeansTheNearestOwnPiece) {
  // Piece 3 is put down before piece 1 on the same square, so it is the lower id and not the order
  // of arrival that decides.
  Put(DownLeft, 3, 5);
  Put(DownLeft, 1, 5);
  Put(UpRight, 0, 32);
  Wait({{1, Moves({4})}, {3, Moves({4})}});
  Tap(UpRight, 0);
  // Two units away is too far, while (0.5, -0.9), about 1.03 away, still counts.
  Tap(DownLeft, 3, {0, -2});
  EXPECT_THAT(chosen, IsEmpty());
  Tap(DownLeft, 3, {0.5, -0.9});
  EXPECT_THAT(chosen, ElementsAre(std::pair(1, 4))) << "of several, the one with the lowest id";
}

TEST_F(MoveChoiceTest, ALotDrawsAnyUsableMove) {
  for (int i = 0; i < 200; ++i)
    board.MovePieceRandomly({{0, Moves({3, 5}, {6})}, {1, Moves({}, {2})}, {2, Moves({6})}}, Note());
  // The draws repeat the three usable moves many times; std::unique drops equal neighbours, so
  // they have to be sorted first.
  std::sort(chosen.begin(), chosen.end());
  chosen.erase(std::unique(chosen.begin(), chosen.end()), chosen.end());
  EXPECT_THAT(chosen, ElementsAre(std::pair(0, 3), std::pair(0, 5), std::pair(2, 6)));
}

TEST_F(MoveChoiceTest, TheChooserFindsRoomBesideItsPiece) {
  struct Case {
    int passed, values;
    QPointF offset;  // from the middle of the piece
  };
  // With 11 passed the chooser shifts sideways as its values grow in number, 1.2 for two and 2.2
  // for three; with 26 passed it goes to the other side vertically, +2 instead of -2.
  for (const Case& c : {Case{5, 1, {0, -2}},
                        {5, 3, {0, -2}},
                        {11, 2, {1.2, -2}},
                        {11, 3, {2.2, -2}},
                        {26, 2, {0, 2}},
                        {36, 6, {-4.4, 0}},
                        {14, 4, {4.4, 0}},
                        {5, 6, {0, -3.2}}}) {
    Put(DownLeft, 0, c.passed);
    QList<PieceMoveData> moves;
    for (int i = 0; i < c.values; ++i) moves.append({0, i % 6 + 1, 0, true});
    Chooser().ShowToolTipWithValues(moves, Player_Zero, *board.pieces.Find(DownLeft, 0));
    const QPointF offset = QPointF(Chooser().position) - QPointF(Chooser().target);
    EXPECT_NEAR(offset.x(), c.offset.x(), 1e-9) << c.passed;
    EXPECT_NEAR(offset.y(), c.offset.y(), 1e-9) << c.passed;
  }
}

TEST_F(MoveChoiceTest, TheRollButtonOfThePlaceIsTheOnlyOne) {
  input.TurnOnPlayerRollBtn(UpRight, false);
  const auto enabled = [&](BoardPlayerPlaceId place) {
    return bool(dice.GetCurrentDiceOfPlayer(place)->rollDiceBtn.interactable);
  };
  EXPECT_TRUE(enabled(UpRight));
  EXPECT_FALSE(enabled(DownLeft));
  input.TurnOffInput(UpRight, false);
  EXPECT_FALSE(enabled(UpRight));
}
