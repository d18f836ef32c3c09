#pragma once

#include "realtime/party/PartyInvite.h"

namespace InvitationAnswer {

// Leads into the party's lobby, or tells the player why that isn't possible.
void Accept(const PartyInviteData& invitation);

}  // namespace InvitationAnswer
