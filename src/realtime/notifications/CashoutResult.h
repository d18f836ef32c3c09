#pragma once

#include "realtime/social/ChatRecords.h"

// What a player's own request for re-rolls brought in.
struct CashoutResult {
  int Max = 0;  // asked for
  int Fill = 0;
  GuardedList<Donator> Donators;

  static void Fields(auto&& field) {
    field("max", &CashoutResult::Max);
    field("fill", &CashoutResult::Fill);
    field("donators", &CashoutResult::Donators);
  }
};
