#pragma once

#include <functional>

#include "engine/MatchState.h"

// A piece's progress along its own path: 0 in base, 1 on its start square, 57 home.
struct PiecePosData {
  int PieceID = 0;
  int Passed = 0;
};

struct PlayerPiecesDatas {
  PlayerGameID playerID = PlayerGameID::Player_Zero;
  QList<PiecePosData> piecePosData;
};

// How a game drives the match screen, whoever referees it. Each call ends by calling its done action once,
// when what it shows is over or, for the waits, with the player's answer. A wait calls commandFinish as soon
// as it is set up, so that the commands go on while the player thinks.
class ILudoGameViewPort {
 public:
  using Action = std::function<void()>;
  using MoveAction = std::function<void(int pieceId, int diceValue)>;
  using AnswerAction = std::function<void(bool accepted)>;

  virtual ~ILudoGameViewPort() = default;

  virtual GamePlatform Platform() const = 0;
  virtual Arena_Type GameArena() const = 0;
  virtual void StartGame(const GameState* gameState, Action doneAction) = 0;  // none offline
  virtual void SelectPlayerTurn(PlayerGameID playerID, Action doneAction) = 0;
  virtual void WaitForRollDice(PlayerGameID playerID, bool threeSix, Action commandFinish,
                               Action doneAction) = 0;
  virtual void RollDiceResult(PlayerGameID playerID, const QList<int>& values, bool isReroll,
                              Action doneAction) = 0;
  virtual void WaitForPlayerMove(PlayerGameID playerID, const MoveOptions& moveablePieces,
                                 Action commandFinish, MoveAction doneAction, bool threeSix) = 0;
  virtual void PlayerMoveResult(PlayerGameID playerID, int pieceID, int moveAmount, int passed,
                                int squareAction, Action doneAction) = 0;
  virtual void PieceCaptured(PlayerGameID hittedPlayerID, int hittedPieceID, PlayerGameID hitterPlayerID,
                             int hitterPieceID, Action doneAction) = 0;
  virtual void FinishGame(PlayerGameID playerID, const QList<MatchPlayer>& opponents, bool matchCanceled,
                          int rerollNumber) = 0;
  virtual void MovePiecesInstant(const PlayerPiecesDatas& playerPieces, Action doneAction) = 0;
  virtual void AddDiceValueToDiceCache(PlayerGameID playerID, int value) = 0;
  virtual void RemoveLastDiceValueFromDiceCache(PlayerGameID playerID) = 0;
  virtual void OnRerollOption(PlayerGameID playerID, bool threeSix, AnswerAction doneAction) = 0;
  virtual void OnPlayerStateUpdate(PlayerState playerState) = 0;
  virtual void KillPlayer(PlayerGameID playerID) = 0;
  virtual void DestroyPanel() = 0;
};
