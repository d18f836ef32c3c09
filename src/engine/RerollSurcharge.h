#pragma once

#include <algorithm>

// What another roll costs more, in gems, after those that the player has bought in this match.
inline int RerollSurcharge(int boughtRerolls) {
  static constexpr int surcharges[] = {0, 3, 5, 8};
  return surcharges[std::clamp(boughtRerolls, 0, 3)];
}
