#pragma once

#include "platform/ServiceLocator.h"
#include "realtime/MatchEntry.h"

// What the lobby and the search share: the party that the player is in, and his way into a match.

inline std::shared_ptr<Parties> Party() {
  return ServiceLocator::Find<Parties>();
}

inline std::shared_ptr<MatchEntry> Entry() {
  return ServiceLocator::Find<MatchEntry>();
}
