/*
 * Keeps running totals in the key-value store as matches start and end, and sends analytics events
 * when certain totals are reached. A start or an end raises two counters: one for its kind of
 * match or result, and one total for online or offline matches. The finish totals also help to
 * tell whether somebody has played before.
 */
#include "services/texts/MatchCounters.h"

#include "model/AccountManager.h"
#include "platform/GlobalLogger.h"
#include "services/analytics/BIManager.h"

static int CountUp(const Setting<int>& counter) {
  KeyValueStore& store = KeyValueStore::Instance();
  const int count = store.Get(counter) + 1;
  GlobalLogger::Log(counter.key);
  store.Set(counter, count);
  return count;
}

void MatchCounters::Match_Start(const Setting<int>& counter, bool online) {
  CountUp(counter);
  const int count = CountUp(online ? Settings::StartMatch : Settings::StartMatchOffline);
  // CountUp returns the new total, so this holds for the second online start alone: the third
  // gives 3.
  if (online && count == 2) OnboardingActionHappened(OnboardingState::OnlineMatch_2_Started);
}

void MatchCounters::Match_Finish(const Setting<int>& counter, bool online) {
  CountUp(counter);
  const int count = CountUp(online ? Settings::FinishMatch : Settings::FinishMatchOffline);
  if (online && count == 10) Analytics()->FirebaseCostumeEvent("Played10OnlineMatches");
}

bool MatchCounters::IsPlayedBefore() const {
  const KeyValueStore& store = KeyValueStore::Instance();
  return Account()->statisticsData.gamesPlayed > 0 || store.Get(Settings::FinishMatch) != 0 ||
         store.Get(Settings::FinishMatchOffline) != 0;
}

// Only of players who are still new.
void MatchCounters::OnboardingActionHappened(OnboardingState step) {
  const QString name = EnumName(step);
  const Setting<int> reported = Settings::OnboardingStep(name);
  const qint64 xp = Account()->wallet->GetCurrency(CurrencyType::XP);
  // At 99 XP a step is still reported, at 100 no more. Raising the counter before sending makes
  // the next call for the same step end here.
  if (KeyValueStore::Instance().Get(reported) != 0 || xp >= 100) return;
  CountUp(reported);
  Analytics()->GameAnalyticsDesign("Onboarding", QStringLiteral("%1_%2").arg(name).arg(int(step)),
                                   QString::number(xp));
}
