#pragma once

#include <QCoro/QCoroTask>

#include "realtime/party/PartyInvite.h"

namespace InvitationAnswer {

// Leads into the party's lobby, or tells the player why that isn't possible. It never fails.
QCoro::Task<> Accept(PartyInviteData invitation);

}  // namespace InvitationAnswer
