#include "model/configuration/Addresses.h"

Addresses::Addresses(GameConfig& build, bool isProduction)
    : ServerURL(build.BackendUrl()),
      RemoteAssetsUrl(build.remoteAssetsUrl),
      NakamaConnection(isProduction ? remoteConnection : build.localNakama),
      BaleLink(build.baleLink),
      RubikaLink(build.rubikaLink),
      InstagramLink(build.instagramLink) {}
