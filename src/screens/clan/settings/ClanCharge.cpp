#include "screens/clan/settings/ClanCharge.h"

#include "backend/requests/ClanCosts.h"
#include "model/AccountManager.h"
#include "model/GameConfigurationManager.h"
#include "platform/Settings.h"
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

QCoro::Task<int> ClanCharge::Pay(GroupCost what) {
  const QString player = Account()->userModel->velmoraNumericId;
  if (!player.isEmpty() && KeyValueStore::Instance().Get(PaidBy(what)) == player) co_return 200;
  const auto analytics = Analytics();
  const auto configuration = Configuration();
  const auto answer = co_await Ask(std::make_shared<GroupCostRequest>(what));
  if (!answer) co_return answer.status;
  KeyValueStore::Instance().Set(PaidBy(what), player);
  if (const BundleCost* cost = configuration->groupCosts.Find(what))
    analytics->GameAnalyticsResource(false, cost->bundleCostType, cost->amount,
                                     what == GroupCost::Create ? "CreateGroup" : "Other", true);
  co_return 200;
}

void ClanCharge::Settle(GroupCost what) {
  KeyValueStore::Instance().Delete(PaidBy(what));
}
