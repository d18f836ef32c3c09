#pragma once

#include "realtime/client/Records.h"

class NakamaManager;

// What notifications change and show, whether they arrive or are replayed. They fail when one can't be read.
namespace NotificationReactions {

using Notification = RealtimeNotification;

// The reward records of a day. Only newer ones count; a live one leaves the welcome-back reward as it is.
void TakeOverRewards(const Notification& notification, bool isReplayed);
void TakeOverAdCooldown(NakamaManager& nakama, const Notification& notification);
void SwitchDonations(NakamaManager& nakama, const Notification& notification);
void ReportClanLevel(NakamaManager& nakama, const Notification& notification);
void ShowWarning(NakamaManager& nakama, const Notification& notification);
void FileAnnouncement(const Notification& notification);

void ShowText(const char* key);
void OpenClanPageSoon();

}  // namespace NotificationReactions
