#include "localserver/realtime/Referee.h"

#include <QRandomGenerator>

#include "platform/GameClock.h"

namespace server {

static QList<PieceMoveData> Usable(const MoveOptions& moves) {
  QList<PieceMoveData> usable;
  for (const auto& [piece, options] : moves)
    for (const PieceMoveData& option : options)
      if (option.usable) usable += option;
  return usable;
}

void Referee::Next(double seconds, std::function<void()> step) {
  Clock().Cancel(this);
  Clock().Delay(this, seconds, std::move(step), GameClock::Pace::Real);
}

void Referee::Stop() {
  awaited = Awaited::Nothing;
  Clock().Cancel(this);
}

// The turn

void Referee::StartGame() {
  Next(pace.opening, [this] { game.SelectPlayerTurn(); });
}

void Referee::SelectPlayerTurn() {
  if (MayReroll()) return Await(Awaited::Reroll, {});
  LudoGameProcessor& rules = game.gameProcessor;
  do rules.ChangeTurn(rules.CalculateNewTurn());
  while (!Current().IsInGame());
  hasTurn = true;
  awaited = Awaited::Nothing;
  hasRolled = false;
  tell(OpCodes::ChangePlayerTurn, ToJson(ChangePlayerTurnMessage{rules.CurrentPlayer()}));
  Next(pace.turn, [this] { game.RollCheck(); });
}

PlayerGameID Referee::Turn() const {
  return hasTurn ? game.gameProcessor.CurrentPlayer() : game.gameProcessor.CalculateNewTurn();
}

void Referee::PieceCapture(int movingPieceId) {
  LudoGameProcessor& rules = game.gameProcessor;
  rules.AddCurrentPlayerRolls(1, true);
  const Piece& captured = rules.CaptureWithPiece(movingPieceId);
  tell(OpCodes::PieceCaptured, ToJson(PieceCapturedMessage{rules.CurrentPlayer(), captured.PlayerId,
                                                           captured.PieceId, movingPieceId}));
  Next(pace.capture, [this] { game.RollCheck(); });
}

void Referee::FinishGame(const PlayerRanking& ranking, PlayerGameID, bool) {
  Stop();
  finished(ranking);
}

// Waiting for an answer

// A six is worth keeping, unless it is the third.
bool Referee::MayReroll() const {
  if (!hasRolled || !Current().Answers()) return false;
  const QList<int>& rolls = game.gameProcessor.CurrentPlayerDiceRolls();
  return rolls.last() != 6 || rolls.count(6) >= 3;
}

void Referee::Await(Awaited what, const MoveOptions& moves) {
  awaited = what;
  wait.PlayerGameID = game.gameProcessor.CurrentPlayer();
  wait.RollState = MayReroll() ? RollState::Reroll : RollState::None;
  wait.ThreeSix = game.gameProcessor.CurrentPlayerDiceRolls().count(6) >= 3;
  wait.PossibleMoves = moves;
  TellWait(tell);
  WaitForAnswer();
}

void Referee::TellWait(const Teller& toWhom) const {
  if (awaited == Awaited::Roll)
    toWhom(OpCodes::WaitForRollDiceNormal, ToJson<WaitMessage>(wait));
  else
    toWhom(OpCodes::WaitForMovePiece, ToJson(wait));
}

void Referee::RepeatWait(const Teller& toPlayer) {
  if (awaited == Awaited::Nothing) return;
  TellWait(toPlayer);
  WaitForAnswer();
}

void Referee::WaitForAnswer() {
  const double answering = awaited == Awaited::Reroll ? pace.offering : pace.answering;
  Next(Current().Answers() ? answering : pace.thinking, [this] { PlayForThem(); });
}

void Referee::PlayForThem() {
  const bool isAutomatic = Current().player.PlayerType == MatchPlayerType::User;
  hasRolled = hasRolled && awaited != Awaited::Reroll;
  if (awaited == Awaited::Reroll) return SelectPlayerTurn();
  if (awaited == Awaited::Roll) return RollNow(false, isAutomatic);
  const QList<PieceMoveData> moves = Usable(wait.PossibleMoves);
  const PieceMoveData& any = moves[QRandomGenerator::global()->bounded(moves.size())];
  MoveNow(any.pieceID, any.diceValue, isAutomatic);
}

// Answers

void Referee::Roll(PlayerGameID seat) {
  if (Waits(Awaited::Roll, seat)) game.RollDice();
}

void Referee::Move(PlayerGameID seat, int pieceId, int diceValue) {
  if (!Waits(Awaited::Move, seat)) return;
  for (const PieceMoveData& option : Usable(wait.PossibleMoves))
    if (option.pieceID == pieceId && option.diceValue == diceValue) return game.PieceMove(pieceId, diceValue);
}

bool Referee::OffersReroll(PlayerGameID seat) const {
  return awaited != Awaited::Nothing && wait.PlayerGameID == seat && wait.RollState == RollState::Reroll;
}

void Referee::RollNow(bool isReroll, bool isAutomatic) {
  awaited = Awaited::Nothing;
  LudoGameProcessor& rules = game.gameProcessor;
  if (isReroll) rules.RemoveLastDice();
  rules.ProcessDice(rules.dice.Roll());
  hasRolled = true;
  RollDiceMessage message{rules.CurrentPlayer(), {}, isReroll, isAutomatic};
  for (const int value : rules.CurrentPlayerDiceRolls()) message.DiceResults += DiceResult{value};
  tell(OpCodes::RollDiceNormal, ToJson(message));
  Next(pace.roll, [this] { game.RollCheck(); });
}

void Referee::MoveNow(int pieceId, int diceValue, bool isAutomatic) {
  awaited = Awaited::Nothing;
  hasRolled = false;
  LudoGameProcessor& rules = game.gameProcessor;
  const PlayerGameID seat = rules.CurrentPlayer();
  const Piece& piece = rules.GetPlayer(seat).Pieces[pieceId];
  const Piece before = piece;
  rules.PieceMove(pieceId, diceValue);
  tell(OpCodes::MovePiece, ToJson(MovePieceMessage{seat, pieceId, piece.Passed - 1, diceValue,
                                                   ActionOf(before, piece), isAutomatic}));
  Next(pace.hop * (piece.Passed - before.Passed), [this, seat, pieceId] {
    LudoGameProcessor& rules = game.gameProcessor;
    if (rules.GetPlayer(seat).PiecesFinished >= piecesToWin)
      game.FinishGame(rules.GetPlayerRanking(), seat, false);
    else
      rules.CheckSquareAction(pieceId);
  });
}

// What the boards mark: safe squares that are taken, and castles, which two pieces of one player make.
int Referee::ActionOf(const Piece& before, const Piece& after) const {
  const auto isSafe = [this](const Piece& piece) {
    return Board::IsSafe(piece.Position) || game.gameProcessor.board.playerHomes.contains(piece.Position);
  };
  int action = int(SquareAction::None);
  const auto add = [&action](bool holds, SquareAction flag) { action |= holds ? int(flag) : 0; };
  if (before.Passed > 0 && !before.OnHomeColumn) {
    add(isSafe(before) && CountAt(before, {}) == 0, SquareAction::ExitSafe);
    add(!isSafe(before) && CountAt(before, before.PlayerId) == 1, SquareAction::ExitCastle);
  }
  if (!after.OnHomeColumn) {
    add(isSafe(after), SquareAction::EnterSafe);
    add(!isSafe(after) && CountAt(after, after.PlayerId) > 1, SquareAction::EnterCastle);
    add(!isSafe(after) && CountAt(after, {}) > CountAt(after, after.PlayerId), SquareAction::PieceHit);
  }
  return action;
}

int Referee::CountAt(const Piece& place, std::optional<PlayerGameID> owner) const {
  int count = 0;
  for (const Player& player : game.gameProcessor.players)
    for (const Piece& piece : player.Pieces)
      count += piece.Passed > 0 && !piece.OnHomeColumn && piece.Position == place.Position &&
               (!owner || piece.PlayerId == *owner);
  return count;
}

// Giving up

void Referee::Remove(PlayerGameID seat) {
  LudoGameProcessor& rules = game.gameProcessor;
  Player& player = rules.GetPlayer(seat);
  for (Piece& piece : player.Pieces) {
    if (piece.Passed > 0) rules.board.ExitPieceFromBoardPosition(piece);
    piece = {seat, piece.PieceId};
  }
  player.PiecesFinished = 0;
  if (!hasTurn || rules.CurrentPlayer() != seat) return;
  awaited = Awaited::Nothing;
  hasRolled = false;
  Next(pace.turn, [this] { game.SelectPlayerTurn(); });
}

}  // namespace server
