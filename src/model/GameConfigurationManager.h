#pragma once

#include "model/configuration/Addresses.h"
#include "model/configuration/ClanTerms.h"
#include "model/configuration/CosmeticCatalogues.h"
#include "model/configuration/InstalledGame.h"
#include "model/configuration/MatchSettings.h"
#include "model/configuration/News.h"
#include "model/configuration/Rankings.h"
#include "model/configuration/RewardLists.h"
#include "model/configuration/ServerClock.h"
#include "model/configuration/ShopCatalogue.h"
#include "model/configuration/Switches.h"
#include "platform/ServiceLocator.h"

// All that the client is told about how to behave: the build settings, the remote configuration, and what the
// server offers. Others fill it and read it; each subject has a file of its own.
class GameConfigurationManager : public IService,
                                 public InstalledGame,
                                 public Addresses,
                                 public ServerClock,
                                 public Switches,
                                 public MatchSettings,
                                 public News,
                                 public CosmeticCatalogues,
                                 public ShopCatalogue,
                                 public RewardLists,
                                 public Rankings,
                                 public ClanTerms {
 public:
  explicit GameConfigurationManager(std::shared_ptr<GameConfig> config);

  int defaultLanguageNumber = 2;
  int SelectedLanguage() const;  // an index of the locale list: English, Arabic, Persian
  void SetSelectedLanguage(int index);
};

inline std::shared_ptr<GameConfigurationManager> Configuration() {
  return ServiceLocator::Find<GameConfigurationManager>();
}
