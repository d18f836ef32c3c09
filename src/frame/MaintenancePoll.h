#pragma once

// While the online arenas are closed, asks every half minute whether they are open again, and tells the
// screens.
namespace MaintenancePoll {

// After each configuration, and where an arena refuses. It begins a moment later, and ends by itself when the
// arenas are open.
void CheckGameState();

}  // namespace MaintenancePoll
