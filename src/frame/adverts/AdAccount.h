#pragma once

#include "frame/adverts/AdType.h"
#include "model/Configuration.h"

// How an advert network knows this build: its key, and the places where the game shows adverts.
struct AdAccount {
  QString network;
  QStringList markets;  // the stores it is for; empty: all that have none of their own
  QString appKey;
  OrderedMap<AdType, QString> places;

  static AdAccount Find(const QString& network, Market market);

  JSON_FIELDS(AdAccount, network, markets, appKey, places)
};
