/*
 * Closes the question and, after a yes, runs the caller's action and spends the first unused plan.
 * The spending is a free function that touches no popup, so it can go on when this one and its
 * caller are gone.
 */
#include "screens/supporters/Popup_RefuseSupporter.h"

#include "backend/requests/Supporters.h"
#include "platform/Guarded.h"
#include "screens/supporters/SavedCard.h"
#include "screens/supporters/SpentPlan.h"
#include "services/analytics/BIManager.h"
#include "services/audio/AudioManager.h"

void Popup_RefuseSupporter::Setup(Action refused) {
  Appear();
  action = std::move(refused);
}

// The plan is spent on the message that was saved last, or on an empty one.
static QCoro::Task<> RefuseSupportPlanPackage() {
  const auto answer = co_await Ask(std::make_shared<GetListSelfPlayerSupportPlansRequest>());
  if (!answer) co_return GlobalLogger::Log(QString::number(answer.status));
  const QList<SupportPlan> plans = answer->supportPlanDictionary.Values();
  const auto unused = std::ranges::find(plans, false, &SupportPlan::Used);
  if (unused == plans.end()) co_return;
  // Of the saved card only the message is used; the links go out as an empty object.
  const JsonObject body{{"message", ToJsonText(SavedCard::Message())}, {"social_links", JsonObject()}};
  const Settled used = co_await SpendPlan(unused->Id, body);
  if (!used) GlobalLogger::Log(QString::number(used.status));
}

void Popup_RefuseSupporter::YesButton() {
  // Keeps a second press on a closed popup from running the action and spending another plan.
  if (!IsOpen()) return;
  AudioManager::Instance().Play("BUTTON");
  Close();
  if (action) action();
  Launch("a refused supporter's card", RefuseSupportPlanPackage());
  Analytics()->GameAnalyticsDesign("Supporter", "Refuse");
}

void Popup_RefuseSupporter::NoButton() {
  AudioManager::Instance().Play("BUTTON");
  Close();
}
