#include "frame/assets/AssetCatalogue.h"

#include <QDir>

#include "platform/SafeFile.h"

QUrl AssetCatalogue::Picture(const QString& name) {
  return name.isEmpty() ? QUrl() : QUrl("qrc:/assets/pictures/" + name + ".svg");
}

QUrl AssetCatalogue::Sprite(const QString& key) const {
  static const QStringList files = QDir(":/assets/pictures/sprites").entryList();
  return files.contains(key + ".svg") ? Picture("sprites/" + key) : QUrl();
}

// What is the same for every environment stands once, under the key without its last part.
JsonNode AssetCatalogue::Record(const QString& key) const {
  static const QHash<QString, JsonNode> records = ReadRecords();
  return records.value(key, records.value(key.section('_', 0, -2)));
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
