#pragma once

#include <QString>
#include <optional>

enum class BIEvent {
  AdComplete = 0,
  AdIncomplete = 1,
  AdReady = 2,
  AdRequest = 3,
  FirstAppOpen = 4,
  AppOpen = 5,
  TutorialFinish = 9,
  TutorialStart = 10,
  Test = 11,
};

// How the events of the game are called in the Metrix project of this build.
class BIEventSlugs {
 public:
  static QString AppId();
  static QString GetMetrixSlug(BIEvent evt);
  static std::optional<BIEvent> TryGetEventFromCommonName(const QString& name);
};
