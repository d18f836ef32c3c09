#pragma once

#include "realtime/client/Records.h"
#include "realtime/party/PartyMessages.h"

// Whether a party message counts. It comes from whom it must come: the leader's from the leader, and what
// names a player from that player. And nobody is led into a match other than the one that he has agreed to.
bool Counts(const RealtimeState& message, const RealtimeParty& party,
            const std::optional<MatchmakerData>& agreed);
// The same of a match that the leader's ticket has led to. Who searches by himself has agreed to nobody's.
bool Counts(const MatchmakerMatched& matched, const std::optional<MatchmakerData>& agreed);
