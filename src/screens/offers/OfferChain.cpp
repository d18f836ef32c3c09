#include "screens/offers/OfferChain.h"

#include "backend/data/DependencyHandler.h"
#include "frame/purchases/Purchases.h"
#include "model/AccountManager.h"
#include "platform/EnumName.h"
#include "platform/Guarded.h"
#include "realtime/AccountStorage.h"
#include "realtime/InClaims.h"
#include "realtime/RewardClaims.h"

static constexpr int welcomeDays = 3;  // after the account was made

const OfferChain rollingChain{CustomRewardType::RollingOffer, &ShopCatalogue::RollingOfferData,
                              &NakamaPersistentData::ProgressRollingOffer,
                              &NakamaPersistentData::RollingOfferName};
const OfferChain welcomeChain{CustomRewardType::WelcomeOffer, &ShopCatalogue::WelcomeOfferData,
                              &NakamaPersistentData::ProgressWelcomeOffer, nullptr};

QDateTime OfferChain::End() const {
  if (reward == CustomRewardType::WelcomeOffer) return Account()->AccountCreationTime.addDays(welcomeDays);
  return Offer() ? Offer()->expireDateTime : QDateTime();
}

int OfferChain::Taken(const Stored& stored, const QString& offerName) const {
  if (!stored || (name && *stored.*name != offerName)) return 0;
  return *stored.*taken;
}

bool OfferChain::HasPackAfter(int packs) const {
  return Offer() && Offer()->enable && packs < std::min(longest, int(Offer()->packs.size()));
}

void OfferChain::CountPack(Stored& stored, const QString& offerName) const {
  const int packs = Taken(stored, offerName);
  if (!stored) stored.emplace();
  if (name) *stored.*name = offerName;
  *stored.*taken = packs + 1;
}

// Points of the tournament are reported while it runs.
static QCoro::Task<> BookRewards(QList<RewardEntry> entries, QString source) {
  if (!Configuration()->TournamentRuns())
    entries.removeIf([](const RewardEntry& entry) {
      return EnumFromName<CurrencyType>(entry.currencyName, Qt::CaseInsensitive) == CurrencyType::CRC;
    });
  co_await DependencyHandler::NotifyBoosterClaimed(ClaimedRewards(entries, source), false);
}

// A claim names the offer, not the pack: whether this one was taken is asked first.
QCoro::Task<Settled> OfferChain::ClaimPack(QString offerName, int packs) const {
  const auto account = Account();
  const auto storage = ServiceLocator::Find<AccountStorage>();
  const auto claims = ServiceLocator::Find<RewardClaims>();
  const auto isTaken = [=, this] { return Taken(account->NakamaPersistentData, offerName) > packs; };
  const auto claim = [=, this]() -> RewardClaims::Claim {
    co_await storage->GetPersistentData();
    if (isTaken()) co_return {409, {}};
    co_return co_await claims->ClaimRollingOfferReward(reward, offerName);
  };
  const QString pack = QStringLiteral("pack %1 of %2").arg(packs).arg(offerName);
  Spent claimed = co_await Spend(pack, claim, InClaims(isTaken));
  if (claimed.status == 409) claimed.ending = Ending::Done;  // it is the player's already
  if (claimed && !isTaken()) CountPack(account->NakamaPersistentData, offerName);
  if (claimed.answer)
    co_await Launch("a pack's rewards", BookRewards(claimed.answer.Message->RewardEntries, EnumName(reward)));
  co_return Settled(claimed);
}

QList<BasicReward> RewardsOf(const RollingOfferPackData& pack) {
  QList<BasicReward> rewards;
  for (BundleReward reward : pack.rewards) {
    if (reward.bundleRewardType == CurrencyType::CRC) continue;
    if (reward.bundleRewardType == CurrencyType::PurchaseableBooster) reward.amount /= 3600;  // in hours
    rewards += BasicReward{reward, 1};
  }
  return rewards;
}

QCoro::Task<bool> OfferChain::BuyPack(RollingOfferData offer, int packs) const {
  const auto account = Account();
  const auto isTaken = [=, this] { return Taken(account->NakamaPersistentData, offer.name) > packs; };
  if (isTaken()) co_return true;  // paid from a popup before
  const auto storage = ServiceLocator::Find<AccountStorage>();
  const Truth isThere = [=]() -> QCoro::Task<std::optional<bool>> {
    co_await storage->RenewPersistentData();
    co_return isTaken();
  };
  const auto purchases = ServiceLocator::Find<Purchases>();
  const QList<BasicReward> rewards = RewardsOf(offer.packs.at(packs));
  const bool isGranted = co_await purchases->Buy(offer.bundleData.sku, rewards, isThere);
  if (!isGranted) co_return false;
  if (!isTaken()) CountPack(account->NakamaPersistentData, offer.name);
  co_await DependencyHandler::NotifyBoosterClaimed(rewards, false);
  co_return true;
}
