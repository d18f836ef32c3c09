#include "model/GameConfigurationManager.h"

#include "model/Edition.h"
#include "platform/Settings.h"

GameConfigurationManager::GameConfigurationManager(std::shared_ptr<GameConfig> config)
    : InstalledGame(std::move(config)),
      Addresses(*gameConfig, IsProduction()),
      ClanTerms(gameConfig->clanProgressions) {
  const Edition edition = CurrentEdition(*this);
  SupportMail = edition == Edition::Publisher ? gameConfig->editionSupportMail : gameConfig->supportMail;
  StickerEnabled = ChatpackEnabled = edition == Edition::Home;
  defaultLanguageNumber = edition == Edition::Foreign ? 1 : edition == Edition::Home ? 2 : 0;
}

int GameConfigurationManager::SelectedLanguage() const {
  return KeyValueStore::Instance().Get(Setting<int>{Settings::SelectedLanguage.key, defaultLanguageNumber});
}

void GameConfigurationManager::SetSelectedLanguage(int index) {
  KeyValueStore::Instance().Set(Settings::SelectedLanguage, index);
  KeyValueStore::Instance().Save();
}
