/*
 * Looks up a published picture's address by name and prefers the copy that MediaCache keeps over
 * the network.
 */
#include "services/assets/RemoteAssets.h"

#include "services/files/MediaCache.h"

RemoteAssets& RemoteAssets::Known() {
  static RemoteAssets known;
  return known;
}

QUrl RemoteAssets::Picture(const QString& name) const {
  const QString address = pictures.Get(name);
  const QUrl kept = MediaCache::GetSpriteFromData("asset_" + name, address);
  return kept.isEmpty() ? QUrl(address) : kept;
}
