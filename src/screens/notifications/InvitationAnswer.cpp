#include "screens/notifications/InvitationAnswer.h"

#include "platform/Guarded.h"
#include "screens/party/PartyEntry.h"

static QCoro::Task<> EnterFromToast(PartyInviteData invitation) {
  co_await PartyEntry::Accept(invitation, PartyEntry::Caller::Toast);
}

void InvitationAnswer::Accept(const PartyInviteData& invitation) {
  Launch("accepting an invitation", EnterFromToast(invitation));
}
