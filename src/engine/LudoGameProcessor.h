#pragma once

#include <vector>

#include "engine/Board.h"
#include "engine/Dice.h"
#include "engine/MatchState.h"
#include "engine/Player.h"
#include "engine/PlayerRank.h"

class LudoGameModel;

// The referee of an offline game: whose turn it is, what he rolled, which moves he has, and what a move does.
// When the next step comes is up to the game model.
class LudoGameProcessor {
 public:
  LudoGameProcessor(LudoGameModel& gameModel, int playerNumber);

  Player& GetPlayer(PlayerGameID seat) { return players[GetPlayerNumberBasedOnGamePlayerAmount(seat)]; }
  const Player& GetPlayer(PlayerGameID seat) const {
    return players[GetPlayerNumberBasedOnGamePlayerAmount(seat)];
  }
  PlayerGameID CurrentPlayer() const { return currentPlayer; }
  const QList<int>& CurrentPlayerDiceRolls() const { return currentPlayerDiceRolls; }

  // The turn
  PlayerGameID CalculateNewTurn() const;
  void ChangeTurn(PlayerGameID seat);
  void ProcessDice(int value);
  void RemoveLastDice();
  void AddCurrentPlayerRolls(int amount, bool resetMaxRollCounter);
  bool ValidateReRoll() const;  // the player rolls again before he moves

  // Moves
  static bool CheckPieceMoveWithRoll(int passed, int roll);
  bool CanMove(const Piece& piece, int moveAmount) const;  // blocked or not
  void CheckCurrentPlayerPieceMoveData();
  bool CheckPlayerMovePissible() const;
  void PieceMove(int pieceNumber, int moveAmount);
  void CheckSquareAction(int movingPieceId);
  Piece& CaptureWithPiece(int pieceNumber);

  // The end
  bool HasPlayerWon(PlayerGameID seat) const;
  PlayerRanking GetPlayerRanking() const;

  std::vector<Player> players;  // in playing order
  Board board;
  Dice dice{1, 6};

 private:
  struct NewPosition {
    bool enteringFinal;
    int position;
  };

  int GetPlayerNumberBasedOnGamePlayerAmount(PlayerGameID seat) const;
  NewPosition CalcPieceNewPos(const Piece& piece, int moveAmount) const;
  bool CheckPieceMoveUsablity(const Piece& piece, int roll) const;
  MoveOptions CurrentPlayerMoves() const;

  LudoGameModel& gameModel;
  PlayerGameID currentPlayer = PlayerGameID::Player_Three;  // so that the first turn is seat 0's
  QList<int> currentPlayerDiceRolls;                        // rolled in this turn and not used yet
  int currentPlayerMaxRolled = 0;                           // sixes since the last capture or finished piece
  int currentPlayerRollsAvaiable = 0;                       // rolls he is still owed
};
