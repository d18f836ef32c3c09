#pragma once

#include "platform/JsonRecord.h"

// What the server side has published since the app was built: pictures and sounds by their addresses, and
// records as they are, each under the key by which the game asks for it. Never templates, never code.
struct RemoteAssets {
  OrderedMap<QString, QString> pictures, sounds;
  OrderedMap<QString, JsonNode> records;

  static RemoteAssets& Known() {
    static RemoteAssets known;
    return known;
  }

  static constexpr auto Fields() {
    return std::tuple(JsonField("pictures", &RemoteAssets::pictures),
                      JsonField("sounds", &RemoteAssets::sounds),
                      JsonField("records", &RemoteAssets::records));
  }
};
