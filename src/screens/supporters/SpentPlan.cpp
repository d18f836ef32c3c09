/*
 * Spends a plan on a card and settles how it ended, giving Spend a way to look up in the player's
 * own list whether the plan is used.
 */
#include "screens/supporters/SpentPlan.h"

#include "backend/requests/Supporters.h"

static QCoro::Task<std::optional<bool>> IsUsed(int plan) {
  const auto own = co_await Ask(std::make_shared<GetListSelfPlayerSupportPlansRequest>());
  // No answer leaves the question open; false would say that the plan is still unused.
  if (!own) co_return std::nullopt;
  const SupportPlan* found = own->supportPlanDictionary.Find(plan);
  co_return found && found->Used;
}

QCoro::Task<Settled> SpendPlan(int plan, JsonObject card) {
  const Spent used =
      co_await Spend("support plan " + QString::number(plan),
                     std::make_shared<UseSupportPlanRequest>(plan, card), [plan] { return IsUsed(plan); });
  const bool isRefused = used.answer && !used.answer->isUseSupportSucceeded;
  if (isRefused) co_return Settled{Ending::Refused, used.status};
  // A 409 counts as done, whatever ending Spend reports.
  co_return Settled{used.status == 409 ? Ending::Done : used.ending, used.status};
}
