/*
 * Offers one typed method for each sort of report, and read access to the remote configuration.
 * Both sides rest on the same pointer, which may be null: reports then vanish and remote values
 * read as empty strings. Callers reach the service through Analytics().
 */
#pragma once

#include "model/Configuration.h"
#include "model/CurrencyType.h"
#include "platform/Guarded.h"
#include "platform/IAnalytics.h"
#include "platform/JsonRecord.h"
#include "platform/ServiceLocator.h"
#include "services/analytics/BIEventSlugs.h"

// The names of these values are sent as the event's name, so renaming one changes what is
// reported.
enum class GAProgressionStatus { Start = 1, Complete = 2, Fail = 3 };

// The one place through which the game reports to its analytics services. Test builds report nothing.
class BIManager : public IService {
 public:
  BIManager(Market market, bool developerMode, std::shared_ptr<IAnalytics> analytics);

  void GameAnalyticsDesign(const QString& category1, const QString& category2 = {},
                           const QString& category3 = {}, const QString& category4 = {},
                           const QString& category5 = {}) const;
  // With useLevelAsId the player's level is sent and itemID is ignored; the account and its user
  // model must exist by then.
  void GameAnalyticsResource(bool isSource, CurrencyType resourceType, qint64 amount, const QString& itemType,
                             bool useLevelAsId, const QString& itemID = {}) const;
  void GameAnalyticsProgression(GAProgressionStatus progressionStatus, const QString& matchNumber,
                                const QString& coinWallet, const QString& rerollCounts) const;
  void GameAnalyticsInfo(const QString& text) const;

  // Which segment the player belongs to.
  void SetCustomDimension02(qint64 coins, qint64 gems, int winPercentage) const;

  QString GetRemoteConfigs() const { return analytics ? analytics->RemoteConfigs() : QString(); }
  QString GetRemoteConfigsValue(const QString& key) const;
  template <class T>
  std::optional<T> GetRemoteConfigsValue(const QString& key) const {
    std::optional<T> record;
    // T can't be deduced from the argument, so this call picks the plain overload and not the
    // template itself.
    const QString value = GetRemoteConfigsValue(key);
    // The record is assigned only after the whole text has been parsed, so a parse that throws
    // leaves it empty.
    if (!value.isEmpty()) Guarded("remote value", [&] { record = FromJsonText<T>(value); });
    return record;
  }

  void TrackMetrixEvent(BIEvent evt, const IAnalytics::Values& attributes = {}) const;
  void TrackMetrixEvent(const QString& name) const;
  bool ShouldSkipMetrixTracking() const;

  void FirebaseCostumeEvent(const QString& eventName) const;

 private:
  void Send(AnalyticsEvent kind, const QString& name, const IAnalytics::Values& values = {}) const;

  Market market = Market::Bazaar;
  IAnalytics::Values customFields;
  std::shared_ptr<IAnalytics> analytics;  // none in developer mode
};

inline std::shared_ptr<BIManager> Analytics() {
  return ServiceLocator::Find<BIManager>();
}
