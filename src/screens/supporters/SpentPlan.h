#pragma once

#include "backend/session/Spending.h"

// Puts a card on the supporters' board. Its plan is spent then, once: whatever says that it is used, the card
// is there.
QCoro::Task<Settled> SpendPlan(int plan, JsonObject card);
