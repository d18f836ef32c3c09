#include "platform/KeyValueStore.h"

#include <QCoreApplication>
#include <QFutureWatcher>
#include <QtConcurrent>

#include "platform/DataFolder.h"
#include "platform/GameClock.h"
#include "platform/GlobalLogger.h"
#include "platform/SafeFile.h"
#include "platform/SecretStore.h"

static QString StoreFile() {
  return DataFolder::Path() + "/settings.json";
}

namespace {

struct Outcome {
  SecretStore secrets;
  QString error;
};

QFutureWatcher<Outcome>& LastSave() {
  static QFutureWatcher<Outcome> save;
  return save;
}

}  // namespace

KeyValueStore& KeyValueStore::Instance() {
  static KeyValueStore store;
  return store;
}

KeyValueStore::KeyValueStore() {
  QObject::connect(&LastSave(), &QFutureWatcherBase::finished, [this] { Settle(); });
  Reload();
}

void KeyValueStore::Save() {
  if (held > 0) return;
  SecretStore& secrets = SecretStore::Instance();
  if (saving) return void(again = true);
  if (!changed && !secrets.IsChanged()) return;
  const QByteArray text = changed ? values.ToJsonString().toUtf8() : QByteArray();
  changed = false;
  saving = true;
  LastSave().setFuture(
      QtConcurrent::run([path = StoreFile(), text, secrets = secrets.TakeChanges()]() mutable {
        QString error = secrets.Save();  // goes first: the file may still hold them in the clear
        if (error.isNull() && !text.isNull()) error = SafeFile::TryWrite(path, text);
        return Outcome{secrets, error};
      }));
}

// What couldn't be written goes with the next save.
void KeyValueStore::Settle() {
  if (!std::exchange(saving, false)) return;
  const Outcome outcome = LastSave().result();
  SecretStore::Instance().Settle(outcome.secrets);
  if (!outcome.error.isNull()) {
    GlobalLogger::LogError("Can't save the settings: " + outcome.error);
    changed = true;
  }
  if (std::exchange(again, false)) Save();
}

void KeyValueStore::Finish() {
  WaitForSaves();
  Save();
  WaitForSaves();
}

void KeyValueStore::SaveSoon() {
  if (!qApp || std::exchange(soon, true)) return;
  const auto now = [this] {
    soon = false;
    Save();
  };
  Clock().Delay(qApp, 1, now, GameClock::Pace::Real);
}

void KeyValueStore::Reload() {
  WaitForSaves();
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
    SaveSoon();
    if (!values.Get(key)) return;
  }
  const JsonNode kept = storage == Storage::Plain ? value : JsonNode();
  if (kept.ToJsonString() == values.Get(key).ToJsonString()) return;
  values[key] = kept;
  changed = true;
  SaveSoon();
}
