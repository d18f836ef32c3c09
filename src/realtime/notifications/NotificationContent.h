#pragma once

#include "realtime/client/Records.h"
#include "realtime/notifications/AlertNotificationItemData.h"
#include "realtime/party/PartyInvite.h"

// What notifications carry. They fail when it can't be read.
JsonNode ContentOf(const RealtimeNotification& notification);
PartyInviteData ReadPartyInvite(const RealtimeNotification& notification);
AlertNotificationItemData ReadAlert(const RealtimeNotification& notification);
