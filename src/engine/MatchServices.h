#pragma once

#include "engine/MatchState.h"
#include "platform/ServiceLocator.h"

// What the commands of a match ask of the services above them, which are registered and found as these.

// Counts how matches end.
class IMatchCounters {
 public:
  virtual ~IMatchCounters() = default;
  virtual void Offline_2_Win() = 0;
  virtual void Offline_4_Win() = 0;
  virtual void Online_2_Win() = 0;
  virtual void Online_4_Win() = 0;
  virtual void Offline_2_Lose() = 0;
  virtual void Offline_4_Lose() = 0;
  virtual void Online_2_Lose() = 0;
  virtual void Online_4_Lose() = 0;
};

// The running online match on the realtime server.
class IOnlineMatch {
 public:
  virtual ~IOnlineMatch() = default;
  virtual void SendRollDice(PlayerGameID seat) = 0;
  virtual void SendMovePiece(PlayerGameID seat, int pieceId, int diceValue) = 0;
  virtual void SendReroll(PlayerGameID seat) = 0;
  virtual void ForgetLastMatch() = 0;  // it will not be rejoined
  virtual const GameState& CurrentMatchState() const = 0;
  virtual QString OwnUserId() const = 0;
};

// What the online match panel offers beside the view port.
class IOnlineMatchPanel {
 public:
  virtual ~IOnlineMatchPanel() = default;
  virtual PlayerGameID SelfID() const = 0;
  virtual void ProcessInputState(DoneActionType doneActionType, PlayerGameID player) = 0;
  virtual void CloseTooltip() = 0;
};
