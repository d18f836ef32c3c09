#include "screens/clan/settings/ClanCharge.h"

#include "backend/requests/ClanCosts.h"
#include "backend/session/OwnProfile.h"
#include "model/AccountManager.h"
#include "model/GameConfigurationManager.h"
#include "model/Owed.h"
#include "platform/EnumName.h"
#include "platform/Settings.h"
#include "realtime/social/OwnClan.h"
#include "services/analytics/BIManager.h"
#include "services/assets/AssetLoader.h"
#include "services/texts/Amounts.h"
#include "services/texts/UtilityService.h"

static const Setting<QString>& PaidBy(GroupCost what) {
  return what == GroupCost::Create ? Settings::ClanPaidBy : Settings::ClanNamePaidBy;
}

ClanCharge::Price ClanCharge::PriceOf(GroupCost what) {
  const BundleCost cost = Configuration()->groupCosts.Get(what);
  const bool isGem = cost.bundleCostType == CurrencyType::Gem;
  if (!isGem && cost.bundleCostType != CurrencyType::Coin) return {};
  const auto assets = ServiceLocator::Find<AssetLoader>();
  return {AmountText(cost.amount, cost.bundleCostType), isGem ? assets->GetGem() : assets->GetCoin()};
}

// Nothing but the balance tells whether the price was taken. So what it was before is known until then.
static QCoro::Task<Settled> Charge(GroupCost what, BundleCost cost) {
  static std::map<std::pair<QString, GroupCost>, qint64> balances;
  const auto balance = [cost] { return Account()->wallet->GetCurrency(cost.bundleCostType); };
  const auto payment = std::pair(Account()->Id(), what);
  const qint64 before = balances.try_emplace(payment, balance()).first->second;
  const auto isTaken = [=] { return cost.amount > 0 && balance() <= before - cost.amount; };
  const auto request = std::make_shared<GroupCostRequest>(what);
  const Settled paid = co_await Spend("a clan's price " + EnumName(what), request, InProfile(isTaken));
  if (paid.ending != Ending::Unknown) balances.erase(payment);
  co_return paid;
}

QCoro::Task<Settled> ClanCharge::Pay(GroupCost what) {
  if (Owed::IsOwed(PaidBy(what))) co_return Settled{Ending::Done, 200};
  const BundleCost cost = Configuration()->groupCosts.Get(what);
  const bool isKnown = co_await Profile()->Refresh(5);
  if (!isKnown) co_return Settled();
  const Settled paid = co_await Charge(what, cost);
  if (!paid) co_return paid;
  Owed::Remember(PaidBy(what));
  if (cost.amount > 0 && !paid.isShared)
    Analytics()->GameAnalyticsResource(false, cost.bundleCostType, cost.amount,
                                       what == GroupCost::Create ? "CreateGroup" : "Other", true);
  co_return paid;
}

void ClanCharge::Settle(GroupCost what) {
  Owed::Settle(PaidBy(what));
}

void ClanCharge::SettleFoundedClan() {
  const bool leadsOne = ServiceLocator::Find<OwnClan>()->selfGroupState == GroupMemberStatus::SuperAdmin;
  if (leadsOne) Settle(GroupCost::Create);
}
