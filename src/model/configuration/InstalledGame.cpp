#include "model/configuration/InstalledGame.h"

#include "platform/Device.h"

InstalledGame::InstalledGame(std::shared_ptr<GameConfig> config)
    : gameConfig(std::move(config)),
      ApkVersionCode(gameConfig->clientVersionCode),
      GameplayVersionCode(gameConfig->gameplayVersionCode),
      TechnicalVersion(gameConfig->clientVersion),
      market(gameConfig->market),
      productionEnvironment(gameConfig->productionEnvironment),
      DeviceID(Device::UniqueIdentifier()) {}

bool InstalledGame::IsProduction() const {
  return IsForeign() || productionEnvironment == ProductionEnvironment::DomesticProduction;
}
