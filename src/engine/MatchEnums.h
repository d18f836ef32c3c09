#pragma once

#include "model/MatchNames.h"

// What the referee, the match messages and the view call by the same names.

enum class GamePlatform { None = 0, OfflineBot = 1, OfflineLocal = 2, Online = 3, Spectate = 4 };
enum class PlayerState { None = 0, Manual = 1, Auto = 2 };
enum class DoneActionType { Clicked = 0, TimerFinished = 1 };  // how a wait was answered

enum class MatchPlayerState {
  PlayerStateRegister = 0,
  PlayerStateInGame = 1,
  PlayerStateDisconnected = 2,
  PlayerStateCooldown = 50,
  PlayerStateSurrendered = 51,
  PlayerStateLost = 52,
  PlayerStateWon = 53,
};
enum class MatchPlayerType { Empty = 0, Bot = 1, User = 2 };
enum class DiceAction { Normal = 1, Reward = 2, Entry = 4 };  // flags
enum class RollState { None = 0, Reroll = 1, Roll = 2 };
enum class MatchVoteState { VotingNotStarted = 0, VotingStarted = 1, VotingFinished = 2 };
enum class VoteType { Neutral = 0, Favor = 1, Oppose = 2 };

// What a move did to the squares it left and reached: flags.
enum class SquareAction {
  None = 0,
  PieceHit = 1,
  EnterSafe = 2,
  ExitSafe = 4,
  EnterCastle = 8,
  ExitCastle = 16
};
