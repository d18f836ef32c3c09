#pragma once

#include <QCoro/QCoroTask>

#include "realtime/party/PartyInvite.h"

// The one way from an invitation into the party's lobby, wherever it was accepted:
//   const auto outcome = co_await PartyEntry::Accept(invitation, PartyEntry::Caller::ClanChat);
// The latest invitation counts. Nobody is called away from a match: there it waits.
namespace PartyEntry {

// Where the player accepts; each place tells in its own words why a party can't be joined.
enum class Caller { Toast, ClanChat, Notifications };

enum class Outcome {
  Entered,  // the lobby stands in place of the top panel, or did so before
  Refused,  // the player may try again, and knows why if it wasn't he who thought better of it
  Barred,   // likewise, but trying again wouldn't help
};

// Leaves the search or the party that the player is in. The clan's card has no notification: its id stays
// empty.
QCoro::Task<Outcome> Accept(PartyInviteData invitation, Caller caller);

}  // namespace PartyEntry
