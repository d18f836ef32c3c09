#pragma once

#include "platform/EnumName.h"

// The kinds of match messages between the client and the realtime server.
enum class OpCodes : qint64 {
  None = 0,
  MatchStart = 1,
  ChangePlayerTurn = 2,
  WaitForRollDiceNormal = 3,
  RequestRollDiceNormal = 4,
  RollDiceNormal = 5,
  WaitForMovePiece = 9,
  RequestMovePiece = 10,
  MovePiece = 11,
  PieceCaptured = 12,
  RequestRerollNormalDice = 13,
  RejoinRequest = 20,
  RejoinResponse = 21,
  RealTimeGift = 30,
  Sticker = 31,
  Chat = 32,
  VotingStart = 50,
  CastVote = 51,
  VotingFinished = 52,
  Disconnect = 113,  // the app went to the background
  ReopenGame = 114,
  Surrender = 115,
  StartVoice = 300,
  FinishVoice = 301,
  MatchFinished = 1000,
  MatchCanceled = 1001,
};

template <>
inline constexpr int lastNamedValue<OpCodes> = 1001;
