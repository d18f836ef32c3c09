#include "frame/assets/RemoteAssets.h"

#include "frame/files/MediaCache.h"

RemoteAssets& RemoteAssets::Known() {
  static RemoteAssets known;
  return known;
}

QUrl RemoteAssets::Picture(const QString& name) const {
  const QString address = pictures.Get(name);
  const QUrl kept = MediaCache::GetSpriteFromData("asset_" + name, address);
  return kept.isEmpty() ? QUrl(address) : kept;
}
