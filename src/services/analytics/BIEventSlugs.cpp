/*
 * Answers what an event is called, from two sources: a JSON record bundled with the application
 * for the app id and the slugs, and a fixed table that turns common names into BIEvent values. The
 * record is parsed at the first call and kept for the rest of the run.
 */
#include "services/analytics/BIEventSlugs.h"

#include "platform/JsonRecord.h"
#include "platform/SafeFile.h"

namespace {

struct MetrixProject {
  QString appId;
  OrderedMap<BIEvent, QString> slugs;

  static void Fields(auto&& field) {
    field("app_id", &MetrixProject::appId);
    field("slugs", &MetrixProject::slugs);
  }
};

const MetrixProject& Project() {
  static const auto project = FromJsonText<MetrixProject>(
      QString::fromUtf8(SafeFile::Read(QStringLiteral(":/assets/records/metrix.json")).value_or("")));
  return project;
}

}  // namespace

QString BIEventSlugs::AppId() {
  return Project().appId;
}

QString BIEventSlugs::GetMetrixSlug(BIEvent evt) {
  return Project().slugs.Get(evt);
}

// A name outside the table gives nullopt, as do the tutorial events, which have a BIEvent value
// but no common name here.
std::optional<BIEvent> BIEventSlugs::TryGetEventFromCommonName(const QString& name) {
  static const OrderedMap<QString, BIEvent> eventByCommonName{
      {"ad_complete", BIEvent::AdComplete},
      {"ad_incomplete", BIEvent::AdIncomplete},
      {"ad_request", BIEvent::AdRequest},
      {"ad_ready", BIEvent::AdReady},
      {"app_open", BIEvent::AppOpen},
      {"first_app_open", BIEvent::FirstAppOpen},
      {"test", BIEvent::Test},
  };
  const BIEvent* found = eventByCommonName.Find(name);
  return found ? std::optional(*found) : std::nullopt;
}
