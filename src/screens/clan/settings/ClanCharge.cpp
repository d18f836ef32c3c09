#include "screens/clan/settings/ClanCharge.h"

#include <map>

#include "backend/data/DependencyHandler.h"
#include "backend/requests/ClanCosts.h"
#include "backend/session/OwnProfile.h"
#include "frame/KeepAsking.h"
#include "model/AccountManager.h"
#include "model/GameConfigurationManager.h"
#include "model/Owed.h"
#include "platform/EnumName.h"
#include "platform/Pause.h"
#include "platform/Settings.h"
#include "realtime/social/OwnClan.h"
#include "services/analytics/BIManager.h"
#include "services/assets/AssetLoader.h"
#include "services/texts/Amounts.h"
#include "services/texts/UtilityService.h"

namespace {

const Setting<QString>& PaidBy(GroupCost what) {
  return what == GroupCost::Create ? Settings::ClanPaidBy : Settings::ClanNamePaidBy;
}

bool HasPrice(GroupCost what) {
  return Configuration()->groupCosts.Contains(what);
}

// Nothing but the balance tells whether the price was taken. So what it was before is kept until somebody has
// answered, and outlives the game.
Setting<qint64> BalanceBefore(GroupCost what) {
  return Settings::BalanceBefore(EnumName(what) + "_" + Account()->Id());
}

bool IsUnanswered(GroupCost what) {
  return KeyValueStore::Instance().Has(BalanceBefore(what));
}

qint64 Balance(GroupCost what) {
  return Account()->wallet->GetCurrency(Configuration()->groupCosts.Get(what).bundleCostType);
}

bool IsTaken(GroupCost what) {
  if (Owed::IsOwed(PaidBy(what))) return true;
  const qint64 price = Configuration()->groupCosts.Get(what).amount;
  return IsUnanswered(what) && Balance(what) <= KeyValueStore::Instance().Get(BalanceBefore(what)) - price;
}

void NoteBalance(GroupCost what) {
  KeyValueStore::Instance().Set(BalanceBefore(what), Balance(what));
  KeyValueStore::Instance().Save();
}

void Conclude(GroupCost what, bool isPaid) {
  const KeyValueStore::Together together;
  KeyValueStore::Instance().Delete(BalanceBefore(what));
  if (!isPaid) return Owed::Settle(PaidBy(what));  // it may have looked so
  if (Owed::IsOwed(PaidBy(what))) return;
  Owed::Remember(PaidBy(what));
  const BundleCost cost = Configuration()->groupCosts.Get(what);
  if (cost.amount > 0)
    Analytics()->GameAnalyticsResource(false, cost.bundleCostType, cost.amount,
                                       what == GroupCost::Create ? "CreateGroup" : "Other", true);
}

// What becomes of a payment, until somebody answers it. Whatever else is won or spent blurs that, so the
// looks begin with the payment; and they go on for a while, as the server may still be at work. The latest
// watch goes on alone: the end of an earlier one says nothing of a payment that was made since.
QCoro::Task<> Watch(GroupCost what) {
  static std::map<GroupCost, int> latest;
  const auto isOpen = [what, account = Account(), own = ++latest[what]] {
    return own == latest[what] && account == Account() && IsUnanswered(what);
  };
  bool isKnown = false;
  for (const double pause : growingPauses) {
    co_await Pause(pause);
    if (!isOpen()) co_return;
    if (!HasPrice(what)) co_await DependencyHandler::GetSocialConfigurations();
    isKnown = co_await Profile()->Refresh(5);
    if (!isOpen()) co_return;
    isKnown = isKnown && HasPrice(what);
    if (!isKnown) continue;
    if (IsTaken(what)) co_return Conclude(what, true);
    NoteBalance(what);
  }
  if (isKnown) Conclude(what, false);
}

QCoro::Task<Settled> Charge(GroupCost what) {
  const auto charge = [what]() -> QCoro::Task<int> {
    if (IsTaken(what)) co_return 200;  // by a request that nobody answered
    NoteBalance(what);
    Launch("a clan's price", Watch(what));
    const auto answer = co_await Ask(std::make_shared<GroupCostRequest>(what));
    co_return StatusOf(answer);
  };
  const Truth isTaken = InProfile([what] { return IsTaken(what); });
  co_return co_await Spend("a clan's price " + EnumName(what), charge, isTaken);
}

}  // namespace

void ClanCharge::ShowPrice(GroupCost what, Load load, QProperty<QString>& text, QProperty<QUrl>& icon) {
  KeepAsking("a clan's price", load, [=, &text, &icon]() -> QCoro::Task<bool> {
    if (!HasPrice(what)) co_await DependencyHandler::GetSocialConfigurations();
    if (!load || !HasPrice(what)) co_return false;
    const BundleCost cost = Configuration()->groupCosts.Get(what);
    const auto assets = ServiceLocator::Find<AssetLoader>();
    text = AmountText(cost.amount, cost.bundleCostType);
    icon = cost.bundleCostType == CurrencyType::Gem ? assets->GetGem() : assets->GetCoin();
    co_return true;
  });
}

QCoro::Task<Settled> ClanCharge::Pay(GroupCost what) {
  if (Owed::IsOwed(PaidBy(what))) co_return Settled{Ending::Done, 200};
  if (!HasPrice(what)) co_return Settled();
  const auto account = Account();
  const bool isKnown = co_await Profile()->Refresh(5);
  if (!isKnown || account != Account()) co_return Settled();
  const bool isTriedAgain = IsUnanswered(what);
  const Settled paid = co_await Charge(what);
  if (account != Account()) co_return Settled();  // it is learned when he is back
  // A refusal says nothing of an earlier try, which may have taken what is missing now.
  if (paid || (paid.ending == Ending::Refused && !isTriedAgain)) Conclude(what, bool(paid));
  co_return paid;
}

void ClanCharge::Settle(GroupCost what) {
  Owed::Settle(PaidBy(what));
}

QCoro::Task<> ClanCharge::CatchUp() {
  bool isOwed = false;
  for (const GroupCost what : {GroupCost::Create, GroupCost::ChangeName}) {
    isOwed |= Owed::IsOwed(PaidBy(what));
    if (IsUnanswered(what)) Launch("a clan's price", Watch(what));
  }
  if (!isOwed) co_return;
  const auto own = ServiceLocator::Find<OwnClan>();
  co_await own->HasGroup();
  SettleWhatIsThere();
}

void ClanCharge::SettleWhatIsThere() {
  const auto own = ServiceLocator::Find<OwnClan>();
  const QString wantedName = KeyValueStore::Instance().Get(Settings::WantedClanName);
  if (own->selfGroupState == GroupMemberStatus::SuperAdmin) Settle(GroupCost::Create);
  if (own->group && own->group->Name == wantedName) Settle(GroupCost::ChangeName);
}
