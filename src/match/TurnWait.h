#pragma once

#include "match/avatar/AvatarPresenter.h"
#include "match/board/BoardPresenter.h"
#include "match/board/LudoInputManager.h"
#include "match/dice/DicePresenter.h"

// The wait for a roll or a move. It decides who answers (a touch, the bot, the turn's timer, automatic play
// or the server), prepares the table for that, and lets one answer through. Each wait ends with its answer,
// the result, the next wait or the next turn, and whatever comes late finds it gone.
class TurnWait : public QObject {
 public:
  using Action = std::function<void()>;
  using RollAction = std::function<void(DoneActionType)>;
  using MoveAction = BoardPresenter::MoveAction;

  struct Seat {
    PlayerGameID id;
    BoardPlayerPlaceId place;
  };

  TurnWait(BoardPresenter& board, DicePresenter& dice, AvatarPresenter& avatars, LudoInputManager& input)
      : board(board), dice(dice), avatars(avatars), input(input) {}

  void Setup(PlayerGameID selfID, GamePlatform platform);
  void OnPlayerStateUpdate(PlayerState state) { playerState = state; }

  // A wait is set up whole before commandFinish, which may run the next command at once.
  void ForRoll(const Seat& seat, const Action& commandFinish, RollAction doneAction);
  void ForMove(const Seat& seat, const MoveOptions& options, const Action& commandFinish,
               MoveAction doneAction);
  void End() { wait.reset(); }

 private:
  enum class Answerer { Self, Bot, Automatic, Server };

  Answerer WhoAnswers(PlayerGameID seat, const char* operation) const;
  void TurnOffInput(const Seat& seat);
  RollAction RollAnswer(const Seat& seat, RollAction doneAction);
  MoveAction MoveAnswer(const Seat& seat, MoveAction doneAction);
  void ForOwnRoll(const Seat& seat, const RollAction& answer);
  void ForOwnMove(const Seat& seat, const MoveOptions& options, const MoveAction& answer);
  void ForOthersMove(const Seat& seat, const MoveOptions& options, const MoveAction& answer);
  Action RandomMove(const Seat& seat, const MoveOptions& options, const MoveAction& answer);

  BoardPresenter& board;
  DicePresenter& dice;
  AvatarPresenter& avatars;
  LudoInputManager& input;

  PlayerGameID selfID = PlayerGameID::Player_Zero;
  GamePlatform platform = GamePlatform::None;
  PlayerState playerState = PlayerState::Manual;
  std::unique_ptr<QObject> wait;  // owns the timers of the present one
};
