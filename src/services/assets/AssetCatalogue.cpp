/*
 * Resolves keys to pictures and JSON records, first from the bundled resources and then from
 * RemoteAssets. The bundled records are gathered from one folder into a single map at the first
 * request.
 */
#include "services/assets/AssetCatalogue.h"

#include <QDir>

#include "platform/SafeFile.h"
#include "services/assets/RemoteAssets.h"

QUrl AssetCatalogue::Picture(const QString& name) {
  if (name.isEmpty()) return {};
  const QString path = ":/assets/pictures/" + name + ".svg";
  // QFile takes ":/assets", but a URL needs "qrc:/assets", hence the prefix.
  return QFile::exists(path) ? QUrl("qrc" + path) : RemoteAssets::Known().Picture(name);
}

QUrl AssetCatalogue::Sprite(const QString& key) const {
  return Picture("sprites/" + key);
}

// What is the same for every environment stands once, under the key without its last part.
JsonNode AssetCatalogue::Record(const QString& key) const {
  static const QHash<QString, JsonNode> records = ReadRecords();
  // The full key wins over the shortened one: "avatar_1_foreign" is tried first, then "avatar_1".
  const JsonNode own = records.value(key, records.value(key.section('_', 0, -2)));
  return own ? own : RemoteAssets::Known().records.Get(key);
}

QHash<QString, JsonNode> AssetCatalogue::ReadRecords() {
  QHash<QString, JsonNode> records;
  const QDir folder(":/assets/records/catalogue");
  for (const QString& file : folder.entryList())
    for (const auto& [key, record] :
         JsonNode::ParseJsonString(*SafeFile::Read(folder.filePath(file))).Members())
      records[key] = record;
  return records;
}
