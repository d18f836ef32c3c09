#pragma once

#include "engine/GlobalVariables.h"
#include "engine/LudoGameModel.h"
#include "platform/ServiceLocator.h"

// Makes the offline game that was chosen.
class GameGenerator : public IService {
 public:
  // Bots and people on one device differ only in the view.
  std::shared_ptr<LudoGameModel> GenerateOfflineGameModel(GamePlatform) const {
    return std::make_shared<LudoGameModel>(GlobalVariables::playerNumber);
  }
};
