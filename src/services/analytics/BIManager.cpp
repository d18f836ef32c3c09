/*
 * Turns the game's reports into calls of one private Send, each with a kind, a name and a map of
 * values. Send does nothing while no analytics object is held, so the reporting methods need no
 * test of their own. The store name is kept from construction and goes along with design and
 * resource events.
 */
#include "services/analytics/BIManager.h"

#include "model/AccountManager.h"
#include "platform/GlobalLogger.h"
#include "services/analytics/FirebaseInit.h"

BIManager::BIManager(Market market, bool developerMode, std::shared_ptr<IAnalytics> analytics) {
  // Leaving here keeps the analytics pointer null and the market at its default, which is what
  // silences a developer build.
  if (developerMode) {
    GlobalLogger::Log("BI Packages State: Sandbox build");
    return;
  }
  this->market = market;
  // The parameter hides the member, hence this->. The member has to be set before the two Sends
  // below, which go through it.
  this->analytics = std::move(analytics);
  const QString store = EnumName(market);
  customFields = {{"Store", store}};
  Send(AnalyticsEvent::Dimension, "01", {{"value", store}});
  Send(AnalyticsEvent::MetrixUser, BIEventSlugs::AppId(), {{"Market", store}, {"Store", store}});
}

void BIManager::GameAnalyticsDesign(const QString& category1, const QString& category2,
                                    const QString& category3, const QString& category4,
                                    const QString& category5) const {
  // Empty categories are cut from the end, so that no colons trail: "Segmentation", "3" and three
  // empty ones give "Segmentation:3". An empty one between filled ones stays, as in "a::c", and
  // the first is never removed.
  QStringList categories{category1, category2, category3, category4, category5};
  while (categories.size() > 1 && categories.last().isEmpty()) categories.removeLast();
  Send(AnalyticsEvent::Design, categories.join(':'), customFields);
}

static int PlayerLevel() {
  return Account()->userModel->level;
}

void BIManager::GameAnalyticsResource(bool isSource, CurrencyType resourceType, qint64 amount,
                                      const QString& itemType, bool useLevelAsId,
                                      const QString& itemID) const {
  IAnalytics::Values values{{"flow", isSource ? "source" : "sink"},
                            {"amount", QString::number(amount)},
                            {"itemType", itemType},
                            {"itemId", useLevelAsId ? QString::number(PlayerLevel()) : itemID}};
  // Written last, so a custom field would replace one of the values above if it had the same key.
  for (const auto& [field, value] : customFields) values[field] = value;
  Send(AnalyticsEvent::Resource, EnumName(resourceType), values);
}

void BIManager::GameAnalyticsProgression(GAProgressionStatus progressionStatus, const QString& matchNumber,
                                         const QString& coinWallet, const QString& rerollCounts) const {
  Send(AnalyticsEvent::Progression, EnumName(progressionStatus),
       {{"progression01", matchNumber}, {"progression02", coinWallet}, {"progression03", rerollCounts}});
}

void BIManager::GameAnalyticsInfo(const QString& text) const {
  Send(AnalyticsEvent::Info, text);
}

void BIManager::SetCustomDimension02(qint64 coins, qint64 gems, int winPercentage) const {
  // Both limits belong to the lower step: 1000 coins give 1, 5000 give 2 and 5001 give 3. With
  // 1200 coins, 30 gems and 31 percent the segment is "Coin(2)_Gem(1)_WP(2)".
  const auto step = [](qint64 value, qint64 first, qint64 second) {
    return value <= first ? 1 : value <= second ? 2 : 3;
  };
  const QString segment = QStringLiteral("Coin(%1)_Gem(%2)_WP(%3)")
                              .arg(step(coins, 1000, 5000))
                              .arg(step(gems, 30, 100))
                              .arg(winPercentage <= 30 ? 1 : 2);
  Send(AnalyticsEvent::Dimension, "02", {{"value", segment}});
}

QString BIManager::GetRemoteConfigsValue(const QString& key) const {
  return analytics ? analytics->RemoteConfigsValue(key) : QString();
}

void BIManager::TrackMetrixEvent(BIEvent evt, const IAnalytics::Values& attributes) const {
  if (!ShouldSkipMetrixTracking()) Send(AnalyticsEvent::Metrix, BIEventSlugs::GetMetrixSlug(evt), attributes);
}

// A name without a BIEvent is dropped silently; the others pass through the overload above and its
// market test.
void BIManager::TrackMetrixEvent(const QString& name) const {
  if (const auto evt = BIEventSlugs::TryGetEventFromCommonName(name)) TrackMetrixEvent(*evt);
}

bool BIManager::ShouldSkipMetrixTracking() const {
  return market == Market::Hillapay || market == Market::ZarinPal || market == Market::PGB ||
         market == Market::Googleplay;
}

// The flag is raised late in FirebaseInit::Start. Events before that are dropped, not queued.
void BIManager::FirebaseCostumeEvent(const QString& eventName) const {
  if (FirebaseInit::isInitialized) Send(AnalyticsEvent::Firebase, eventName);
}

void BIManager::Send(AnalyticsEvent kind, const QString& name, const IAnalytics::Values& values) const {
  if (analytics) analytics->Send(kind, name, values);
}
