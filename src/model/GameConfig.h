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

  JSON_FIELDS(GameConfig, clientVersion, clientVersionCode, gameplayVersionCode, market, developerMode,
              productionEnvironment, domesticMWServerURL, foreignMWServerURL, stageURL, customURL,
              serverConfigAddress, remoteAssetsUrl, supportMail, editionSupportMail, supportChat,
              instagramLink, baleLink, rubikaLink, localNakama, logLevel, tips, clanProgressions,
              guestPassword, testCode, engineTag, regionWords, packageId, privacyPolicyUrl)
};
