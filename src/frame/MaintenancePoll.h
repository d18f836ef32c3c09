#pragma once

// While the online arenas are closed, asks every half minute whether they are open again, and tells the
// screens.
namespace MaintenancePoll {

void CheckGameState();  // begins a moment later; ends by itself when the arenas are open

}  // namespace MaintenancePoll
