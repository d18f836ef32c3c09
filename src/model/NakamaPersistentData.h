#pragma once

#include "platform/JsonRecord.h"

// What the realtime server keeps of the player's claims and offers. The client never writes it.
struct NakamaPersistentData {
  bool ClaimedInstagramReward = false;
  bool ClaimedPhoneNumLinkReward = false;
  bool ClaimedBaleReward = false;
  bool ClaimedRubikaReward = false;
  QString LastPurchasedSpecialOfferTimeBased = "";
  QString RollingOfferName = "";
  int ProgressRollingOffer = 0;
  qint64 WelcomeOfferExpirationDate = 0;
  int ProgressWelcomeOffer = 0;
  OrderedMap<int, bool> levelProgressionAndReward{{1, true}};  // the levels reached: is the chest claimed?

  JSON_FIELDS(NakamaPersistentData, ClaimedInstagramReward, ClaimedPhoneNumLinkReward, ClaimedBaleReward,
              ClaimedRubikaReward, LastPurchasedSpecialOfferTimeBased, RollingOfferName, ProgressRollingOffer,
              WelcomeOfferExpirationDate, ProgressWelcomeOffer, levelProgressionAndReward)
};
