#pragma once

#include <QString>

#include "platform/OrderedMap.h"

// What an event of the game is to the services that count them.
enum class AnalyticsEvent {
  Design,  // its categories, joined by ":"
  Resource,
  Progression,
  Info,
  Dimension,  // holds for every later event
  Metrix,     // named by its slug
  MetrixUser,
  Firebase,
};

// The outside services that count what players do.
class IAnalytics {
 public:
  using Values = OrderedMap<QString, QString>;

  virtual ~IAnalytics() = default;
  virtual void Send(AnalyticsEvent kind, const QString& name, const Values& values = {}) = 0;
  virtual QString RemoteConfigsValue(const QString& key) const = 0;  // empty when there is none
  virtual QString RemoteConfigs() const = 0;                         // all of them, to be read by people
};
