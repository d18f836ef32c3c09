#pragma once

#include "realtime/social/ChatRecords.h"

// What a player's own request for re-rolls brought in.
struct CashoutResult {
  int Max = 0;  // asked for
  int Fill = 0;
  GuardedList<Donator> Donators;

  static constexpr auto Fields() {
    return std::tuple(JsonField("max", &CashoutResult::Max), JsonField("fill", &CashoutResult::Fill),
                      JsonField("donators", &CashoutResult::Donators));
  }
};
