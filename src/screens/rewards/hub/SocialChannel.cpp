/*
 * Ties three kinds of reward to their link, their claim and their mark in the account by a static
 * table of member pointers. Of finds the entry for a kind, or null, and the other methods follow
 * its pointers into the current configuration or account, so that one body of code serves all
 * three.
 */
#include "screens/rewards/hub/SocialChannel.h"

#include <algorithm>

#include "model/AccountManager.h"
#include "platform/GlobalLogger.h"
#include "platform/Links.h"
#include "services/analytics/BIManager.h"

const SocialChannel* SocialChannel::Of(PoorPeopleRewardType kind) {
  // Static storage lets rows and coroutines keep pointers to the entries.
  static constexpr SocialChannel channels[] = {
      {PoorPeopleRewardType::Instagram, "Instagram", &Addresses::InstagramLink,
       &RewardClaims::ClaimInstagramReward, &NakamaPersistentData::ClaimedInstagramReward},
      {PoorPeopleRewardType::Bale, "Bale", &Addresses::BaleLink, &RewardClaims::ClaimBaleReward,
       &NakamaPersistentData::ClaimedBaleReward},
      {PoorPeopleRewardType::Rubika, "Rubika", &Addresses::RubikaLink, &RewardClaims::ClaimRubikaReward,
       &NakamaPersistentData::ClaimedRubikaReward},
  };
  const auto* found = std::ranges::find(channels, kind, &SocialChannel::kind);
  return found == std::end(channels) ? nullptr : found;
}

void SocialChannel::Open() const {
  const QString address = (*Configuration()).*link;
  GlobalLogger::Log(name + QStringLiteral(" Link: ") + address);
  Links::Open(address);
  Analytics()->GameAnalyticsDesign("Investigate", QStringLiteral("Open") + name, "CashReward");
}

bool SocialChannel::IsClaimed() const {
  const auto account = Account();
  // Without a record nothing counts as claimed.
  return account->NakamaPersistentData && (*account->NakamaPersistentData).*claimed;
}

void SocialChannel::SetClaimed() const {
  const auto account = Account();
  // The mark can't be written into an empty optional, so a record with default values is made
  // first.
  if (!account->NakamaPersistentData) account->NakamaPersistentData.emplace();
  (*account->NakamaPersistentData).*claimed = true;
}
