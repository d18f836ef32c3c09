#pragma once

#include "backend/session/Spending.h"
#include "model/GameConfigurationManager.h"
#include "model/NakamaPersistentData.h"

// The two offers that are chains of packs, taken one after another, and what they differ in. The server
// counts the packs that a player took, and the account's copy of that count follows at once.
struct OfferChain {
  static constexpr int longest = 6;
  using Stored = std::optional<NakamaPersistentData>;

  CustomRewardType reward;  // by which free packs are claimed
  std::optional<RollingOfferData> ShopCatalogue::*offer;
  int NakamaPersistentData::*taken;
  QString NakamaPersistentData::*name;  // of the offer that is counted; none: there is only one

  std::optional<RollingOfferData>& Offer() const { return (*Configuration()).*offer; }
  QDateTime End() const;  // invalid: unknown
  int Taken(const Stored& stored, const QString& offerName) const;
  bool HasPackAfter(int packs) const;

  // The next pack, `packs` being the player's already. They tell whether he got it, and go on without whoever
  // asked.
  QCoro::Task<Settled> ClaimPack(QString offerName, int packs) const;
  QCoro::Task<bool> BuyPack(RollingOfferData offer, int packs) const;

 private:
  void CountPack(Stored& stored, const QString& offerName) const;
};

extern const OfferChain rollingChain, welcomeChain;

QList<BasicReward> RewardsOf(const RollingOfferPackData& pack);  // as they are shown
