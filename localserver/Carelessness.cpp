/*
 * Draws one request's fate from the seeded generator; a strike costs two further draws, for delay
 * and kind, so the same seed repeats only with the same order of calls.
 */
#include "localserver/Carelessness.h"

namespace server {

Disturbance Carelessness::Next() {
  if (!Strikes()) return {};
  // Late twice: that happens most.
  const Disturbance late{.delay = chance.bounded(longestDelay)};
  const Disturbance kinds[] = {late,
                               late,
                               {.cut = true},
                               {.cut = true, .carriedOut = true},
                               {.status = 500},
                               {.status = 502, .carriedOut = true}};
  return kinds[chance.bounded(int(std::size(kinds)))];
}

}  // namespace server
