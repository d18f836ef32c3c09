#pragma once

#include "backend/session/Spending.h"

// The truth that the realtime server tells of the player's claims: the stored ones, the daily rewards and the
// next gem are fetched anew, and `isDone` looks into the account.
Truth InClaims(std::function<bool()> isDone);
