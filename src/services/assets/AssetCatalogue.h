#pragma once

#include <QHash>
#include <QUrl>

#include "platform/Json.h"

// The pictures and data records that the game asks for by key.
class AssetCatalogue {
 public:
  virtual ~AssetCatalogue() = default;

  // A picture by its name below pictures/, as "cosmetics/avatar_1".
  static QUrl Picture(const QString& name);

  virtual QUrl Sprite(const QString& key) const;      // empty: there is none
  virtual JsonNode Record(const QString& key) const;  // likewise

 private:
  static QHash<QString, JsonNode> ReadRecords();
};
