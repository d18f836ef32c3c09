#include "platform/KeyValueStore.h"

#include "platform/DataFolder.h"
#include "platform/GlobalLogger.h"
#include "platform/SafeFile.h"
#include "platform/SecretStore.h"

static QString StoreFile() {
  return DataFolder::Path() + "/settings.json";
}

KeyValueStore& KeyValueStore::Instance() {
  static KeyValueStore store;
  return store;
}

void KeyValueStore::Save() {
  if (!SecretStore::Instance().Save()) return;  // the file may still hold them in the clear
  if (changed && SafeFile::Write(StoreFile(), values.ToJsonString().toUtf8())) changed = false;
}

void KeyValueStore::Reload() {
  values = JsonObject();
  changed = false;
  SecretStore::Instance().Reload();
  const std::optional<QByteArray> stored = SafeFile::Read(StoreFile());
  if (!stored) return;
  const QString text = QString::fromUtf8(*stored);
  if (!JsonNode::IsJson(text)) return GlobalLogger::LogError("The stored settings can't be read");
  for (const auto& [key, value] : JsonNode::ParseJsonString(text).Members()) values[key] = value;
}

JsonNode KeyValueStore::Read(const QString& key, Storage storage) const {
  JsonNode plain = values.Get(key);
  if (storage == Storage::Plain) return plain;
  const QString secret = SecretStore::Instance().Get(key);
  if (!plain) return secret;
  // Older versions kept it in the clear. It moves with the next save.
  JsonNode moved = secret.isNull() ? plain : JsonNode(secret);
  Instance().Write(key, moved, storage);
  return moved;
}

void KeyValueStore::Write(const QString& key, const JsonNode& value, Storage storage) {
  if (storage == Storage::Secret) {
    SecretStore::Instance().Set(key, value.ToText());
    if (!values.Get(key)) return;
  }
  const JsonNode kept = storage == Storage::Plain ? value : JsonNode();
  if (kept.ToJsonString() == values.Get(key).ToJsonString()) return;
  values[key] = kept;
  changed = true;
}
