#pragma once

#include <QUrl>

#include "platform/JsonRecord.h"

// What the server side has published since the app was built, under the keys by which the game asks for it:
// pictures by their addresses, and records as they are. Never templates, never code.
struct RemoteAssets {
  OrderedMap<QString, QString> pictures;
  OrderedMap<QString, JsonNode> records;

  static RemoteAssets& Known();
  QUrl Picture(const QString& name) const;  // from the network until it is kept here

  JSON_FIELDS(RemoteAssets, pictures, records)
};
