#pragma once

#include "model/Configuration.h"

// When the tournament changes its state: the server does that a little after the times that it tells.
namespace Tournament {

constexpr qint64 grace = 300;  // seconds

inline QDateTime Opening(const OnlineEventData& event) {
  return event.StartDate.addSecs(grace);
}
inline QDateTime Ending(const OnlineEventData& event) {
  return event.StartDate.addSecs(qint64(event.Duration) + grace);
}

}  // namespace Tournament
