#pragma once

#include <algorithm>

#include "model/ArenaItemData.h"
#include "model/MMRData.h"
#include "model/RealtimeGiftType.h"
#include "model/Rewards.h"
#include "model/UserSmallData.h"

// The arenas, how their matches are found, and what a match costs on the way.
struct MatchSettings {
  QList<ArenaItemData> ArenaItemsTwoPlayer, ArenaItemsFourPlayer;
  Cost rerollCost;
  OrderedMap<RealtimeGiftType, Cost> realtimeGiftCosts;
  ::MMRData MMRData;
  bool DelayedMatchMakingAvailable = false;
  double MinMatchMakingDelay = 20;  // seconds
  double MaxMatchMakingDelay = 30;
  bool UseServerAuthoritativeReroll = false;
  bool DisplayMatchStartAnimAtRejoin = false;
  OrderedMap<PlayerGameID, UserSmallData> AllPlayerUserSmallData;  // of the running online match

  const QList<ArenaItemData>& ArenasFor(int players) const {
    return players == 2 ? ArenaItemsTwoPlayer : ArenaItemsFourPlayer;
  }
  int ArenaIndexOf(int players, int id) const {  // -1: there is none
    const QList<ArenaItemData>& arenas = ArenasFor(players);
    const auto named = std::ranges::find(arenas, id, &ArenaItemData::id);
    return named == arenas.end() ? -1 : int(named - arenas.begin());
  }
  // The empty record where there is none.
  ArenaItemData ArenaAt(int players, int index) const { return ArenasFor(players).value(index); }
  ArenaItemData ArenaById(int players, int id) const { return ArenaAt(players, ArenaIndexOf(players, id)); }
};
