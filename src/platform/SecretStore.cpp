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

static QString KeyFile() {
  return DataFolder::Path() + "/secrets.key";
}

static QString FileOf(const QByteArray& key) {
  const QByteArray name = QCryptographicHash::hash(key, QCryptographicHash::Sha256).toHex().first(8);
  return DataFolder::Path() + "/secrets." + QLatin1StringView(name);
}

SecretStore& SecretStore::Instance() {
  static SecretStore store(SystemKeyring::Key);
  return store;
}

SecretStore::SecretStore(std::function<QByteArray()> keyring) : keyring(std::move(keyring)) {}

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
  keyringKey = keyring();
  fileKey = SafeFile::Read(KeyFile()).value_or(QByteArray());
  Read(keyringKey);
  Read(fileKey);  // written while the keyring was away, and so the newer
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

bool SecretStore::Save() {
  if (!changed) return true;
  const bool inKeyring = SealedText::IsKey(keyringKey);
  if (!inKeyring && !KeepKeyInFile()) return false;
  const QByteArray key = inKeyring ? keyringKey : fileKey;
  if (!SafeFile::Write(FileOf(key), SealedText::Seal(ToJsonText(secrets).toUtf8(), key), true)) return false;
  if (inKeyring) ForgetFileKey();
  changed = false;
  return true;
}

bool SecretStore::KeepKeyInFile() {
  if (SealedText::IsKey(fileKey)) return true;
  fileKey = SealedText::NewKey();
  if (SafeFile::Write(KeyFile(), fileKey, true)) return true;
  fileKey.clear();
  return false;
}

void SecretStore::ForgetFileKey() {
  if (SealedText::IsKey(fileKey)) QFile::remove(FileOf(fileKey));
  QFile::remove(KeyFile());
  fileKey.clear();
}
