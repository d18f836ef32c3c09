#pragma once

#include "localserver/realtime/RealtimeHub.h"

namespace server {

// What the server keeps for each player.
class Storage {
 public:
  explicit Storage(RealtimeHub& hub);

  void Write(const QString& userId, StorageObject object);
  // What the server itself works out each time that it is read.
  using Source = std::function<std::optional<JsonObject>(const QString& userId)>;
  void Derive(const QString& collection, const QString& key, Source source) {
    sources[{collection, key}] = std::move(source);
  }
  const StorageObject* Read(const QString& userId, const QString& collection, const QString& key);

 private:
  std::map<std::tuple<QString, QString, QString>, StorageObject> objects;  // user id, collection, key
  std::map<std::pair<QString, QString>, Source> sources;
};

}  // namespace server
