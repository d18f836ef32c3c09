#pragma once

#include "localserver/realtime/RealtimeHub.h"

namespace server {

// What the server keeps for each player.
class Storage {
 public:
  explicit Storage(RealtimeHub& hub);

  void Write(const QString& userId, StorageObject object);
  const StorageObject* Read(const QString& userId, const QString& collection, const QString& key) const;

 private:
  std::map<std::tuple<QString, QString, QString>, StorageObject> objects;  // user id, collection, key
};

}  // namespace server
