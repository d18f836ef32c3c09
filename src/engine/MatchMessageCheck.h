#pragma once

#include <stdexcept>

#include "engine/LiveReactionsData.h"
#include "engine/MatchMessages.h"

// What a message that doesn't fit its match fails with.
class BadMatchMessage : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

// Tells whether the seats, pieces and values that a message names are there, before anything uses them.
class MatchMessageCheck {
 public:
  // While the state is still empty, any of the four seats may be taken.
  MatchMessageCheck(const GameState& state, const QString& senderUserId);

  void Check(const GameState& message) const;
  void CheckTurn(const GameState& message) const;
  void Check(const SeatMessage& message) const { RequireSeat(message.PlayerGameID); }
  void Check(const WaitMessage& message) const { RequireSeat(message.PlayerGameID); }
  void Check(const WaitForMovePieceMessage& message) const;
  void Check(const RollDiceMessage& message) const;
  void Check(const MovePieceMessage& message) const;
  void Check(const PieceCapturedMessage& message) const;
  void Check(const MatchFinishedMessage& message) const;
  void Check(const MatchCanceledMessage&) const {}
  void Check(const LiveReactionsData& message) const;
  void Check(const VoteData& message) const;
  void Check(const VoiceSendMessage& message) const { RequireSender(message.PlayerGameID); }

  void RequireSender(PlayerGameID seat) const;  // nobody speaks for another's seat

 private:
  void RequireSeat(PlayerGameID seat) const;

  QList<int> seats{0, 1, 2, 3};
  std::optional<int> senderSeat;
};
