#pragma once

#include <QString>

// A member of the party, as the lobby shows it.
struct PartyPlayer {
  QString Username;  // on the realtime server
  QString UserId;
  bool Ready = false;
  int Index = 0;  // the seat in the lobby
};
