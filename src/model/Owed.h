#pragma once

#include "platform/KeyValueStore.h"

// What a player has paid for or earned, and not got yet. It outlives the game, and stays his when another
// account signs in: each setting holds the numbers of those to whom its thing is owed.
namespace Owed {

bool IsOwed(const Setting<QString>& thing);  // to who is signed in
void Remember(const Setting<QString>& thing);
void Settle(const Setting<QString>& thing);

}  // namespace Owed
