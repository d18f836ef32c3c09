#pragma once

#include "model/UserSmallData.h"

// The name on the realtime server of a player of whom only the number is known.
inline QString RealtimeNameOf(const QString& velmoraNumericId) {
  UserSmallData player;
  player.velmoraNumericId = velmoraNumericId;
  return player.RealtimeName();
}
