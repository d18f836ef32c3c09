/*
 * Remembers which input the match is waiting for and lets touches through accordingly. The
 * TurnOnPlayer calls are shorthands for SwitchState, which is where currentState changes. Board
 * touches enter through Touch and go on to the board presenter.
 */
#pragma once

#include <QtQml/qqmlregistration.h>

#include <QPointF>

#include "match/BoardPlayerPlaceId.h"

// The names are enough here, as the class keeps only references; the source file needs the full
// types.
class BoardPresenter;
class DicePresenter;

enum class InputState { Off = 0, WaitPlayerRollDice = 1, WaitPlayerMove = 2 };

// Decides which touches count: those on the board, on the roll buttons and on the re-roll button.
class LudoInputManager : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the match")

 public:
  LudoInputManager(DicePresenter& dicePresenter, BoardPresenter& boardPresenter)
      : dicePresenter(dicePresenter), boardPresenter(boardPresenter) {}

  void SwitchState(InputState inputState, BoardPlayerPlaceId placeId, bool isSelf);
  void TurnOffInput(BoardPlayerPlaceId placeId, bool isSelf);
  void TurnOnPlayerRollBtn(BoardPlayerPlaceId placeId, bool isSelf) {
    SwitchState(InputState::WaitPlayerRollDice, placeId, isSelf);
  }
  void TurnOnPlayerMovePiece(BoardPlayerPlaceId placeId, bool isSelf) {
    SwitchState(InputState::WaitPlayerMove, placeId, isSelf);
  }
  void TurnOffReroll();
  void TurnOnReroll();
  InputState CurrentState() const { return currentState; }

  Q_INVOKABLE void Touch(const QPointF& place);  // in squares: (column, row)

 private:
  void EnableOnlyRollButton(std::optional<BoardPlayerPlaceId> placeId);

  // Not owned: both presenters must outlive this object.
  DicePresenter& dicePresenter;
  BoardPresenter& boardPresenter;
  InputState currentState = InputState::Off;
  // Starts false, so touches on the board are ignored until a move of the own player is awaited.
  bool IsRaycastEnable = false;
};
