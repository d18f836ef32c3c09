#pragma once

#include "engine/MatchState.h"
#include "model/BundleCost.h"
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

// What the online match panel offers beside the view port.
class IOnlineMatchPanel {
 public:
  virtual ~IOnlineMatchPanel() = default;
  virtual PlayerGameID SelfID() const = 0;
  virtual void ProcessInputState(DoneActionType doneActionType, PlayerGameID player) = 0;
  virtual void CloseTooltip() = 0;
  virtual BundleCost GetPlayerRerollCost() const = 0;
};

// The running online match on the realtime server.
class IOnlineMatch {
 public:
  virtual ~IOnlineMatch() = default;
  virtual void SendRollRequest(PlayerGameID seat) = 0;
  virtual void SendMoveRequest(PlayerGameID seat, int pieceId, int diceValue) = 0;
  virtual void SendReRollRequest(PlayerGameID seat, const IOnlineMatchPanel& panel) = 0;
  virtual void SetLastMatchId(const QString& matchId) = 0;  // the match to rejoin; empty for none
  virtual const GameState& CurrentMatchState() const = 0;
  virtual QString OwnUserId() const = 0;

  // What follows from a received message beside its events and commands
  virtual void OnMatchStart(const GameState& state) = 0;  // keeps it as the current one
  virtual bool IsWaitingForRejoinData() const = 0;
  virtual void OnRejoinResponse(const GameState& state) = 0;
  virtual void PlaySound(const QString& name) = 0;
};
