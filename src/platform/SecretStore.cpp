#include "platform/SecretStore.h"

#include "platform/SecretMask.h"

SecretStore& SecretStore::Instance() {
  static SecretStore store;
  return store;
}

void SecretStore::Set(const QString& key, const QString& secret) {
  SecretMask::Hide(secret);
  secrets[key] = secret;
  changed = true;
}

void SecretStore::Save() {
  changed = false;
}

void SecretStore::Reload() {}
