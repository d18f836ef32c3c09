/*
 * Buys a supporter's package if the points suffice or if neither check is wanted; otherwise it can
 * look for a plan that still waits for its card. Both ways note the panel at depth 1 before they
 * ask the server, and end in OfferCard, which compares it with the panel there now.
 */
#include "screens/supporters/SupportPackageResolver.h"

#include "backend/requests/Supporters.h"
#include "backend/session/Spending.h"
#include "frame/ClientCoordinator.h"
#include "model/AccountManager.h"
#include "model/GameConfigurationManager.h"
#include "platform/Guarded.h"
#include "screens/supporters/Popup_EnterSupporter.h"

namespace {

using Plans = Popup_EnterSupporter::Plans;

// Whoever has gone on to something else isn't disturbed: the next home screen offers it again.
void OfferCard(const QPointer<Panel>& asked, std::optional<Plans> plans) {
  if (!asked || Coordinator().PanelAtDepth<Panel>(1) != asked ||
      Coordinator().PopupIsUp<Popup_EnterSupporter>())
    return;
  Coordinator().OpenPopup<Popup_EnterSupporter>(true)->Setup(std::move(plans));
  Coordinator().ShowOneByOne();
}

qint64 Points() {
  return Account()->wallet->GetCurrency(CurrencyType::SPP);
}

bool HasEnoughPoints() {
  const auto& package = Configuration()->SupportPlanPackage;
  // With 0 points the answer is no, even for a package that costs 0.
  return package && Points() > 0 && Points() >= package->CostAmount;
}

QCoro::Task<> Purchase() {
  const auto package = Configuration()->SupportPlanPackage;
  if (!package) co_return;
  const QPointer asked = Coordinator().PanelAtDepth<Panel>(1);
  // The points are noted before the request, and fewer of them afterwards mean that the package
  // was bought: 50 before and 20 now, for example.
  const Spent bought =
      co_await Spend("a supporter's package", std::make_shared<PurchaseSupportPackageRequest>(package->Id),
                     InProfile([points = Points()] { return Points() < points; }));
  if (!bought) co_return GlobalLogger::Log(QString::number(bought.status));
  const bool isRefused = bought.answer && !bought.answer->isPurchaseSucceeded;
  // No plans are passed on, so the popup fetches them itself.
  if (!isRefused) OfferCard(asked, {});
}

QCoro::Task<> OfferWaitingPlan() {
  const QPointer asked = Coordinator().PanelAtDepth<Panel>(1);
  const auto answer = co_await Ask(std::make_shared<GetListSelfPlayerSupportPlansRequest>());
  if (!answer) co_return GlobalLogger::Log(QString::number(answer.status));
  const Plans& plans = answer->supportPlanDictionary;
  // For an empty list all_of is true, so a player without plans is offered nothing.
  if (!std::ranges::all_of(plans.Values(), &SupportPlan::Used)) OfferCard(asked, plans);
}

}  // namespace

void SupportPackageResolver::Resolve() {
  const bool isEnough = HasEnoughPoints();
  // With `checkWallet` alone and too few points, neither branch runs.
  if (isEnough || (!checkWallet && !checkSupportPlans))
    Launch("a supporter's package", Purchase());
  else if (checkSupportPlans)
    Launch("a supporter's plans", OfferWaitingPlan());
}
