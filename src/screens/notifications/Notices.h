#pragma once

// What the player sees of notifications, invitations and messages that the network tells of.
namespace Notices {

void Attach();  // to the present event hub: each reset makes a new one

// Above the open popups, to be claimed, if it is due; only once.
void OfferDailyReward();

}  // namespace Notices
