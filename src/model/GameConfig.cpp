#include "model/GameConfig.h"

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
  GameConfig config;
  for (const QString& path :
       {QStringLiteral(":/assets/records/build.json"), qEnvironmentVariable("LUDO_BUILD")}) {
    const auto content = path.isEmpty() ? std::nullopt : SafeFile::Read(path);
    if (content)
      Guarded("build settings",
              [&] { ReadJson(JsonNode::ParseJsonString(QString::fromUtf8(*content)), config); });
  }
  return config;
}
