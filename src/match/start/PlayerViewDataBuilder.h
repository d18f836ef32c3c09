#pragma once

#include "match/BoardPlayerPlaceId.h"

class UtilityService;

// The players' cards of an offline match, which no server sends: the account's own for the first seat, and
// for the others a name and the first cosmetics.
namespace PlayerViewDataBuilder {

PlayerCards CreateLocalOfflineTwo(const UtilityService& texts);
PlayerCards CreateLocalOfflineFour(const UtilityService& texts);
PlayerCards CreateBotOfflineTwo(const UtilityService& texts);
PlayerCards CreateBotOfflineFour(const UtilityService& texts);

}  // namespace PlayerViewDataBuilder
