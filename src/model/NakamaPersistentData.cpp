#include "model/NakamaPersistentData.h"

// The server writes the keys in either case.
static JsonObject WithOwnKeys(const JsonNode& stored) {
  JsonObject own;
  const auto add = [&](const QString& key) {
    for (const auto& [storedKey, value] : stored.Members())
      if (storedKey.compare(key, Qt::CaseInsensitive) == 0) own[key] = value;
  };
  std::apply([&](const auto&... field) { (add(QString::fromLatin1(field.key)), ...); },
             NakamaPersistentData::Fields());
  return own;
}

NakamaPersistentData NakamaPersistentData::FromText(const QString& text) {
  auto data = FromJson<NakamaPersistentData>(WithOwnKeys(FromJsonText<JsonNode>(text)));
  OrderedMap<int, bool> levels{{1, true}};  // level 1 is reached, whether the server says so or not
  for (const auto& [level, claimed] : data.levelProgressionAndReward) levels[level] = claimed;
  data.levelProgressionAndReward = levels;
  return data;
}
