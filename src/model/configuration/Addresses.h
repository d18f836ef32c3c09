#pragma once

#include "model/GameConfig.h"

// Where the servers are, and the publisher's pages and helpers.
struct Addresses {
  Addresses(GameConfig& build, bool isProduction);

  QString ServerURL;  // ends with "/"
  QString ScoreboardBaseUrl;
  QString RemoteAssetsUrl;
  // Test builds use the record of the build settings itself, so that a changed host outlives a reset.
  NakamaConnectionData& NakamaConnection;
  PhotonAppSettings PhotonAppSetting;
  QString SupportMail;
  QString BaleLink, RubikaLink, InstagramLink;
  RedirectionLinksConfig RedirectionLinks;

 private:
  NakamaConnectionData remoteConnection;
};
