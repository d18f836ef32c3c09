#pragma once

#include "backend/session/OwnProfile.h"
#include "backend/session/Spending.h"
#include "model/EventBroker.h"
#include "model/GameConfig.h"
#include "model/GameConfigurationManager.h"
#include "services/assets/CosmeticLoader.h"

// What a match looks up, as long as a test runs.
struct RegisteredServices {
  RegisteredServices() {
    ServiceLocator::Clear();
    ServiceLocator::Init();
    ServiceLocator::Register(std::make_shared<GameConfigurationManager>(std::make_shared<GameConfig>()));
    ServiceLocator::Register(std::make_shared<EventBroker>());
    ServiceLocator::Register(std::make_shared<AssetLoader>());
    ServiceLocator::Register(std::make_shared<CosmeticLoader>());
    ServiceLocator::Register(std::make_shared<OwnProfile>());
    ServiceLocator::Register(std::make_shared<Spending>());
  }
  ~RegisteredServices() { ServiceLocator::Clear(); }
  Q_DISABLE_COPY_MOVE(RegisteredServices)
};
