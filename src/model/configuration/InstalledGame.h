#pragma once

#include "model/GameConfig.h"

// This build and this device.
struct InstalledGame {
  explicit InstalledGame(std::shared_ptr<GameConfig> config);

  const std::shared_ptr<GameConfig> gameConfig;
  const int ApkVersionCode;
  const int GameplayVersionCode;
  const QString TechnicalVersion;
  const ::Market market;
  const ::ProductionEnvironment productionEnvironment;
  const QString DeviceID;
  bool newUser = false;

  bool IsProduction() const;
  bool IsForeign() const { return productionEnvironment == ProductionEnvironment::ForeignProduction; }
};
