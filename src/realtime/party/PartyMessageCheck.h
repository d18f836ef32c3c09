#pragma once

#include "realtime/client/Records.h"
#include "realtime/party/PartyMessages.h"

// Whether a party message comes from whom it must come: the leader's from the leader, and what names a
// player from that player.
bool IsFromItsSender(const RealtimeState& message, const RealtimeParty& party);
