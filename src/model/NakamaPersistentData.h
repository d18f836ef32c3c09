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

  static constexpr auto Fields() {
    using Data = NakamaPersistentData;
    return std::tuple(
        JsonField("ClaimedInstagramReward", &Data::ClaimedInstagramReward),
        JsonField("ClaimedPhoneNumLinkReward", &Data::ClaimedPhoneNumLinkReward),
        JsonField("ClaimedBaleReward", &Data::ClaimedBaleReward),
        JsonField("ClaimedRubikaReward", &Data::ClaimedRubikaReward),
        JsonField("LastPurchasedSpecialOfferTimeBased", &Data::LastPurchasedSpecialOfferTimeBased),
        JsonField("RollingOfferName", &Data::RollingOfferName),
        JsonField("ProgressRollingOffer", &Data::ProgressRollingOffer),
        JsonField("WelcomeOfferExpirationDate", &Data::WelcomeOfferExpirationDate),
        JsonField("ProgressWelcomeOffer", &Data::ProgressWelcomeOffer),
        JsonField("levelProgressionAndReward", &Data::levelProgressionAndReward));
  }
};
