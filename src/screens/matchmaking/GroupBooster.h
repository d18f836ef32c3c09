#pragma once

#include "model/ArenaItemData.h"

// What playing together earns: more experience and more of the running event's points.
namespace GroupBooster {

// Keeps it in step with the party's size; one player alone has none.
void Update(int members, const ArenaItemData& arena);

}  // namespace GroupBooster
