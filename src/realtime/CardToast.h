#pragma once

#include "model/UserSmallData.h"

// A notice of what a player did: the player's name and the general text of the key, with avatar and frame.
void ShowCardToast(const UserSmallData& player, const QString& textKey);
