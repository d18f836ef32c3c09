#pragma once

enum class TarnwickErrorType;

// How connecting to the realtime server ended.
enum class ConnectCompleteStatus {
  OK = 1,
  Client_Error = 2,
  Session_Error = 3,
  SocketGeneration_Error = 4,
  SocketConnect_Error = 5,
  ConnectionDurationLimitTimeExceeded = 6,
  UnCaught_Error = 7,
  Rejoin_Error = 8,
  AccountBanned = 9
};

// What the player is told of a failure that is no ban.
TarnwickErrorType ErrorOf(ConnectCompleteStatus status);
