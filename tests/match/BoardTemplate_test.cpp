/*
 * Loads the board's QML with real presenters behind it and sets off effects that don't run on
 * loading. The engine collects complaints while this goes on, so a broken binding fails the test
 * even though the board still appears.
 */
#include <gmock/gmock.h>

#include <QQmlComponent>

#include "match/board/BoardPresenter.h"
#include "match/board/LudoInputManager.h"
#include "match/dice/DicePresenter.h"
#include "tests/TemplateEngine.h"
#include "tests/match/RegisteredServices.h"

TEST(BoardTemplateTest, ShowsABoardWithoutAWarning) {
  using enum PlayerGameID;
  using enum BoardPlayerPlaceId;
  const RegisteredServices services;
  BoardPresenter board;
  DicePresenter dice;
  LudoInputManager input(dice, board);
  board.Setup(Player_Zero, {{Player_Zero, DownLeft}, {Player_Two, UpRight}}, {});

  // Declared after the presenters, so the view and its engine are destroyed first and no binding
  // outlives the object it reads.
  TemplateEngine engine;
  QQmlComponent component(&engine, QUrl("qrc:/Ludo/Board.qml"));
  const std::unique_ptr<QObject> view(component.createWithInitialProperties(
      {{"board", QVariant::fromValue(&board)}, {"input", QVariant::fromValue(&input)}}));
  // Stops here with the QML error if the view couldn't be built, since an empty list of complaints
  // would prove nothing then.
  ASSERT_TRUE(view) << component.errorString().toStdString();

  PieceView& piece = *board.pieces.Find(DownLeft, 0);
  board.MovePiecesInstantly(DownLeft, {Player_Zero, {{0, 1}}}, {});
  // Shows a tooltip, then a capture and an arrival at home, so that the bindings and handlers for
  // these run too.
  board.property("tooltipManager")
      .value<TooltipManager*>()
      ->ShowToolTipWithValues({{0, 6, 1, true}}, Player_Zero, piece);
  board.OnPieceCapture(UpRight, 0, DownLeft, 0, {});
  emit piece.playReachFinal({7, 8});
  EXPECT_THAT(engine.complaints, testing::IsEmpty());
}
