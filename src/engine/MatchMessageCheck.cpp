/*
 * Holds the seats, pieces, die values and positions named in a match message against one match and
 * throws BadMatchMessage at the first that doesn't fit. The constructor copies the seats and the
 * sender's seat out of the known state, and the Check overloads compare with that copy. Nothing is
 * changed on the way, so a caller that checks first has nothing to undo. A state message is
 * different: it brings its own seats and must agree with itself.
 */
#include "engine/MatchMessageCheck.h"

static void Require(bool holds, const char* otherwise) {
  if (!holds) throw BadMatchMessage(otherwise);
}

static void RequirePiece(int pieceId) {
  Require(pieceId >= 0 && pieceId <= 3, "no such piece");
}

static void RequireDie(int value) {
  Require(value >= 1 && value <= 6, "no such die value");
}

static constexpr int home = 56;  // as a position

MatchMessageCheck::MatchMessageCheck(const GameState& state, const QString& senderUserId) {
  if (state.PlayerByGameID.IsEmpty()) return;
  seats = state.PlayerByGameID.Keys();
  if (senderUserId.isEmpty()) return;
  const MatchPlayer* sender = state.PlayerByUserID.Find(senderUserId);
  // A sender who isn't in the match becomes -1, which equals no seat, so RequireSender refuses
  // him. Left unset, as for a message without a sender, it lets every seat of the match pass.
  senderSeat = sender ? sender->GameID : -1;
}

void MatchMessageCheck::RequireSeat(PlayerGameID seat) const {
  Require(seats.contains(int(seat)), "a seat outside the match");
}

void MatchMessageCheck::RequireSender(PlayerGameID seat) const {
  RequireSeat(seat);
  Require(!senderSeat || *senderSeat == int(seat), "another player's seat");
}

void MatchMessageCheck::Check(const GameState& message) const {
  for (const auto& [seat, player] : message.PlayerByGameID) {
    // The map key and the player's own number must agree, as either may be used to find the seat:
    // key 2 with GameID 1 is refused.
    Require(seat >= 0 && seat <= 3 && player.GameID == seat, "no such seat");
    for (const MatchPiece& piece : player.Pieces) {
      RequirePiece(piece.PieceID);
      Require(piece.Position >= -1 && piece.Position <= home, "no such position");
    }
  }
  for (const auto& [userId, player] : message.PlayerByUserID)
    Require(message.PlayerByGameID.Contains(player.GameID), "a player without a seat");
}

void MatchMessageCheck::CheckTurn(const GameState& message) const {
  const CurrentPlayerData& turn = message.CurrentPlayerData;
  // Check leaves the turn of a state alone, so whoever goes on to use the turn has to call this as
  // well.
  Require(message.PlayerByGameID.Contains(turn.PlayerGameId), "a turn of nobody");
  for (const DiceResult& result : turn.RolledDices) RequireDie(result.DiceValue);
}

void MatchMessageCheck::Check(const RollDiceMessage& message) const {
  RequireSeat(message.PlayerGameID);
  Require(!message.DiceResults.isEmpty(), "no dice results");
  for (const DiceResult& result : message.DiceResults) RequireDie(result.DiceValue);
}

void MatchMessageCheck::Check(const WaitForMovePieceMessage& message) const {
  RequireSeat(message.PlayerGameID);
  for (const auto& [pieceId, options] : message.PossibleMoves) {
    RequirePiece(pieceId);
    for (const PieceMoveData& option : options) {
      RequirePiece(option.pieceID);
      RequireDie(option.diceValue);
    }
  }
}

void MatchMessageCheck::Check(const MovePieceMessage& message) const {
  RequireSeat(message.PlayerGameID);
  RequirePiece(message.PieceID);
  Require(message.TargetPosition <= home, "no such position");  // the board knows what to do below its start
  // From base at -1 to home at 56 is 57 steps, so 57 still passes and 58 is refused.
  Require(message.MoveAmount >= 0 && message.MoveAmount <= home + 1, "no such move");
}

void MatchMessageCheck::Check(const PieceCapturedMessage& message) const {
  RequireSeat(message.CurrentPlayerGameID);
  RequireSeat(message.TargetPlayerGameID);
  RequirePiece(message.CapturingPieceID);
  RequirePiece(message.CapturedPieceID);
}

void MatchMessageCheck::Check(const MatchFinishedMessage& message) const {
  for (const auto& [seat, rank] : message.PlayerRankings) RequireSeat(PlayerGameID(seat));
}

static bool HasPicture(const LiveReactionsData& reaction) {
  const auto isKnown = [](auto number) { return int(number) >= 0 && !EnumName(number).isEmpty(); };
  switch (reaction.liveReactionType) {
    case LiveReactionType::RealtimeGift:
      return isKnown(reaction.realtimeGiftType);
    case LiveReactionType::Sticker:
      return isKnown(reaction.stickerNumber);
    case LiveReactionType::Chat:
      return isKnown(reaction.chatNumber);
  }
  // An enum variable can hold a number outside the cases above; such a reaction ends here and
  // counts as unknown.
  return false;
}

void MatchMessageCheck::Check(const LiveReactionsData& message) const {
  RequireSender(message.playerIDSender);
  Require(HasPicture(message), "no such reaction");
  // In a match of two, a list of three is refused before its seats are looked at.
  Require(message.playerIDReceiver.size() <= seats.size(), "too many receivers");  // each gets a flight
  for (const PlayerGameID receiver : message.playerIDReceiver) RequireSeat(receiver);
}

void MatchMessageCheck::Check(const VoteData& message) const {
  for (const auto& [seat, vote] : message.Voters) RequireSeat(seat);
}
