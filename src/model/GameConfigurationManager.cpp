#include "model/GameConfigurationManager.h"

#include "model/ClientState.h"
#include "platform/Settings.h"

GameConfigurationManager::GameConfigurationManager(std::shared_ptr<GameConfig> config)
    : InstalledGame(std::move(config)),
      Addresses(*gameConfig, IsProduction()),
      ClanTerms(gameConfig->clanProgressions) {
  const bool region = ClientState::isVarezoduNabar;
  SupportMail = IsForeign() || region ? gameConfig->supportMail : gameConfig->editionSupportMail;
  StickerEnabled = ChatpackEnabled = region && !IsForeign();
  defaultLanguageNumber = IsForeign() ? 1 : region ? 2 : 0;
}

int GameConfigurationManager::SelectedLanguage() const {
  return KeyValueStore::Instance().Get(Setting<int>{Settings::SelectedLanguage.key, defaultLanguageNumber});
}

void GameConfigurationManager::SetSelectedLanguage(int index) {
  KeyValueStore::Instance().Set(Settings::SelectedLanguage, index);
  KeyValueStore::Instance().Save();
}
