#include "model/GameConfig.h"

#include <QCoreApplication>

#include "platform/Guarded.h"
#include "platform/SafeFile.h"

QString GameConfig::BackendUrl() const {
  switch (productionEnvironment) {
    case ProductionEnvironment::DomesticProduction:
      return domesticMWServerURL;
    case ProductionEnvironment::ForeignProduction:
      return foreignMWServerURL;
    case ProductionEnvironment::Stage:
      return stageURL;
    default:
      return customURL;
  }
}

GameConfig GameConfig::Load() {
  const QString changes =
      qEnvironmentVariable("LUDO_BUILD", QCoreApplication::applicationDirPath() + "/build.json");
  GameConfig config;
  for (const QString& path : {QStringLiteral(":/assets/records/build.json"), changes}) {
    const auto content = SafeFile::Read(path);
    if (!content) continue;
    Guarded("build settings", [&] {
      GameConfig changed = config;
      ReadJsonText(QString::fromUtf8(*content), changed);
      config = changed;
    });
  }
  return config;
}
