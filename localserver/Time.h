/*
 * Durations and the game clock's current time, both in whole seconds.
 */
#pragma once

#include "platform/GameClock.h"

namespace server {

constexpr qint64 hour = 3600, day = 24 * hour;  // seconds

inline qint64 UnixTime() {
  return Clock().UtcNow().toSecsSinceEpoch();
}

}  // namespace server
