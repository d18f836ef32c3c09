#pragma once

#include <QObject>

#include "engine/LudoGameModel.h"
#include "engine/MatchMessages.h"
#include "engine/OpCodes.h"

namespace server {

// Seconds that the players' screens take to show a step, and that they may take to answer.
struct MatchPace {
  double joining = 10;  // for the players to arrive
  double greeting = 2;  // they see who was found
  double opening = 7;   // their start banner
  double turn = 0.42;
  double roll = 1.15;
  double hop = 0.13;  // of a piece, to the next square
  double capture = 1;
  double thinking = 0.6;  // of bots, and of the server for who is away
  double answering = 6;   // a player's own clock runs for five
  double offering = 3.5;  // a roll that leads nowhere may still be bought anew
};

struct MatchSeat {
  MatchPlayer player;
  JsonNode card{};    // as the player's game wrote it, readable or not
  int account = 0;    // at the backend
  int partySize = 1;  // of those who came together
  qint64 entry = 0;   // coins paid
  int rerolls = 0;
  int gemRerolls = 0;  // each makes the next one dearer

  bool IsInGame() const { return player.PlayerState != MatchPlayerState::PlayerStateSurrendered; }
  // The others are played for by the server.
  bool Answers() const {
    return player.PlayerType == MatchPlayerType::User &&
           player.PlayerState == MatchPlayerState::PlayerStateInGame;
  }
};

using MatchSeats = OrderedMap<PlayerGameID, MatchSeat>;

// Referees an online match by the rules of the offline ones: tells each step, waits for the player whose turn
// it is, and plays for who doesn't answer. What a player asks for counts only while it is his to ask.
class Referee : public QObject, public ICommandPort {
 public:
  using Teller = std::function<void(OpCodes opCode, const JsonNode& message)>;

  Referee(LudoGameModel& game, const MatchSeats& seats, const MatchPace& pace, Teller tell)
      : game(game), seats(seats), pace(pace), tell(std::move(tell)) {}

  int piecesToWin = 4;
  std::function<void(const PlayerRanking& ranking)> finished;

  void Roll(PlayerGameID seat);
  void Move(PlayerGameID seat, int pieceId, int diceValue);
  bool OffersReroll(PlayerGameID seat) const;
  void Reroll() { RollNow(true, false); }
  void Remove(PlayerGameID seat);  // who gave up, with his pieces
  void Stop();

  PlayerGameID Turn() const;  // or whose will be the first

  // The wait that a player who comes back hasn't seen. He gets the whole time for it.
  void RepeatWait(const Teller& toPlayer);

  void StartGame() override;
  void SelectPlayerTurn() override;
  void WaitForRollDice() override { Await(Awaited::Roll, {}); }
  void WaitForPlayerMove(const MoveOptions& moves) override { Await(Awaited::Move, moves); }
  void RollDice() override { RollNow(false, false); }
  void PlayerMove(int pieceId, int diceValue) override { MoveNow(pieceId, diceValue, false); }
  void PieceCapture(int movingPieceId) override;
  void FinishGame(const PlayerRanking& ranking, PlayerGameID winner, bool matchCanceled) override;

 private:
  enum class Awaited { Nothing, Roll, Move, Reroll };

  bool Waits(Awaited what, PlayerGameID seat) const {
    return awaited == what && game.gameProcessor.CurrentPlayer() == seat;
  }
  bool MayReroll() const;
  const MatchSeat& Current() const { return seats.At(game.gameProcessor.CurrentPlayer()); }
  void Await(Awaited what, const MoveOptions& moves);
  void TellWait(const Teller& toWhom) const;
  void WaitForAnswer();
  void PlayForThem();
  void RollNow(bool isReroll, bool isAutomatic);
  void MoveNow(int pieceId, int diceValue, bool isAutomatic);
  int ActionOf(const Piece& before, const Piece& after) const;
  int CountAt(const Piece& place, std::optional<PlayerGameID> owner) const;
  void Next(double seconds, std::function<void()> step);  // the only thing that is to come

  LudoGameModel& game;
  const MatchSeats& seats;
  const MatchPace& pace;
  const Teller tell;
  Awaited awaited = Awaited::Nothing;
  WaitForMovePieceMessage wait;
  bool hasTurn = false;    // the first one has begun
  bool hasRolled = false;  // and nothing else since
};

}  // namespace server
