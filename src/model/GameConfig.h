#pragma once

#include "model/ClanProgression.h"
#include "model/Configuration.h"
#include "platform/GlobalLogger.h"

// What differs from build to build. The record "build.json" says it; a file of that name beside the program,
// or the one that LUDO_BUILD names, changes what it holds.
struct GameConfig {
  QString clientVersion = "1.0.0";
  int clientVersionCode = 1;
  int gameplayVersionCode = 1;
  Market market = Market::Website;
  bool developerMode = true;
  ProductionEnvironment productionEnvironment = ProductionEnvironment::Stage;
  QString domesticMWServerURL, foreignMWServerURL, stageURL, customURL;
  QString serverConfigAddress;  // where the server-configuration files lie; ends with "/"
  QString remoteAssetsUrl;
  QString supportMail, editionSupportMail;
  QString supportChat;
  QString instagramLink, baleLink, rubikaLink;
  NakamaConnectionData localNakama;
  LogLevel logLevel = LogLevel::Log;
  QStringList tips;  // keys of the table "Tips"
  QList<ClanProgression> clanProgressions;
  QString guestPassword;  // the backend expects the same from every device
  QString testCode;
  QString engineTag;        // clients that share it are matched with each other
  QStringList regionWords;  // in the names of the home region's time zone
  QString packageId;
  QString privacyPolicyUrl;  // the publisher's

  QString BackendUrl() const;

  static GameConfig Load();

  static constexpr auto Fields() {
    return std::tuple(
        JsonField("clientVersion", &GameConfig::clientVersion),
        JsonField("clientVersionCode", &GameConfig::clientVersionCode),
        JsonField("gameplayVersionCode", &GameConfig::gameplayVersionCode),
        JsonField("market", &GameConfig::market), JsonField("developerMode", &GameConfig::developerMode),
        JsonField("productionEnvironment", &GameConfig::productionEnvironment),
        JsonField("domesticMWServerURL", &GameConfig::domesticMWServerURL),
        JsonField("foreignMWServerURL", &GameConfig::foreignMWServerURL),
        JsonField("stageURL", &GameConfig::stageURL), JsonField("customURL", &GameConfig::customURL),
        JsonField("serverConfigAddress", &GameConfig::serverConfigAddress),
        JsonField("remoteAssetsUrl", &GameConfig::remoteAssetsUrl),
        JsonField("supportMail", &GameConfig::supportMail),
        JsonField("editionSupportMail", &GameConfig::editionSupportMail),
        JsonField("supportChat", &GameConfig::supportChat),
        JsonField("instagramLink", &GameConfig::instagramLink), JsonField("baleLink", &GameConfig::baleLink),
        JsonField("rubikaLink", &GameConfig::rubikaLink), JsonField("localNakama", &GameConfig::localNakama),
        JsonField("logLevel", &GameConfig::logLevel), JsonField("tips", &GameConfig::tips),
        JsonField("clanProgressions", &GameConfig::clanProgressions),
        JsonField("guestPassword", &GameConfig::guestPassword), JsonField("testCode", &GameConfig::testCode),
        JsonField("engineTag", &GameConfig::engineTag), JsonField("regionWords", &GameConfig::regionWords),
        JsonField("packageId", &GameConfig::packageId),
        JsonField("privacyPolicyUrl", &GameConfig::privacyPolicyUrl));
  }
};
