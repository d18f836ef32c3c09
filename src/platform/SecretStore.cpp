/*
 * Holds the secrets in a map and loads it at the first Get or Set, when Open fetches both keys and
 * reads the file of each. Set alters the map and marks it as changed; Save then writes the whole
 * map anew, sealed with the keyring's key or, without one, with the key in the file. For a save on
 * another thread, TakeChanges hands out a copy, and Settle brings its outcome back.
 */
#include "platform/SecretStore.h"

#include <QCryptographicHash>
#include <QFile>

#include "platform/DataFolder.h"
#include "platform/GlobalLogger.h"
#include "platform/JsonRecord.h"
#include "platform/SafeFile.h"
#include "platform/SealedText.h"
#include "platform/SecretMask.h"
#include "platform/SystemKeyring.h"

SecretStore& SecretStore::Instance() {
  static SecretStore store(SystemKeyring::Key);
  return store;
}

SecretStore::SecretStore(std::function<QByteArray()> keyring) : keyring(std::move(keyring)) {}

QString SecretStore::FileOf(const QByteArray& key) const {
  // Eight hex digits of the key's hash tell the files of two keys apart without showing the key.
  const QByteArray name = QCryptographicHash::hash(key, QCryptographicHash::Sha256).toHex().first(8);
  return folder + "/secrets." + QLatin1StringView(name);
}

QString SecretStore::Get(const QString& key) {
  Open();
  return secrets.Get(key);
}

void SecretStore::Set(const QString& key, const QString& secret) {
  // What is forgotten while the keyring is away has to be forgotten there too.
  if (const QString old = Get(key); !old.isNull() && !secret.isNull() && old == secret) return;
  SecretMask::Hide(secret);
  secrets[key] = secret;
  changed = true;
}

void SecretStore::Reload() {
  opened = changed = false;
  secrets.Clear();
}

void SecretStore::Open() {
  if (opened) return;
  opened = true;
  folder = DataFolder::Path();
  keyringKey = keyring();
  fileKey = SafeFile::Read(KeyFile()).value_or(QByteArray());
  Read(keyringKey);
  Read(fileKey);  // written while the keyring was away, and so the newer
  // With both keys at hand the map now joins two files, so the next Save has to write it under the
  // keyring's key.
  changed = SealedText::IsKey(keyringKey) && SealedText::IsKey(fileKey);
}

void SecretStore::Read(const QByteArray& key) {
  const auto sealed = SealedText::IsKey(key) ? SafeFile::Read(FileOf(key)) : std::nullopt;
  if (!sealed) return;
  const auto text = SealedText::Open(*sealed, key);
  if (!text) return GlobalLogger::LogError("The stored secrets can't be read");
  for (const auto& [name, secret] : JsonNode::ParseJsonString(QString::fromUtf8(*text)).Members()) {
    secrets[name] = secret.ToText();
    SecretMask::Hide(secrets[name]);
  }
}

QString SecretStore::Save() {
  if (!changed) return {};
  const bool inKeyring = SealedText::IsKey(keyringKey);
  QString error = inKeyring ? QString() : KeepKeyInFile();
  if (!error.isNull()) return error;
  const QByteArray key = inKeyring ? keyringKey : fileKey;
  error = SafeFile::TryWrite(FileOf(key), SealedText::Seal(ToJsonText(secrets).toUtf8(), key), true);
  if (!error.isNull()) return error;
  // Only after the joined secrets are written, or a failed write would lose those under the file's
  // key.
  if (inKeyring) ForgetFileKey();
  changed = false;
  return {};
}

SecretStore SecretStore::TakeChanges() {
  SecretStore copy = *this;
  changed = false;
  return copy;
}

void SecretStore::Settle(const SecretStore& saved) {
  fileKey = saved.fileKey;
  // A copy that failed to save is still marked as changed, so the next Save tries again.
  changed |= saved.changed;
}

QString SecretStore::KeepKeyInFile() {
  if (SealedText::IsKey(fileKey)) return {};
  fileKey = SealedText::NewKey();
  QString error = SafeFile::TryWrite(KeyFile(), fileKey, true);
  // Otherwise the next Save would seal the secrets with a key that was never stored.
  if (!error.isNull()) fileKey.clear();
  return error;
}

void SecretStore::ForgetFileKey() {
  if (SealedText::IsKey(fileKey)) QFile::remove(FileOf(fileKey));
  QFile::remove(KeyFile());
  fileKey.clear();
}
