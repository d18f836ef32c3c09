#pragma once

#include <QString>

#include "platform/OrderedMap.h"

// Tokens, passwords and codes rest here, encrypted. What is kept here never shows in a log line.
class SecretStore {
 public:
  static SecretStore& Instance();

  QString Get(const QString& key) const { return secrets.Get(key); }  // null when there is none
  void Set(const QString& key, const QString& secret);                // null forgets it
  void Save();
  void Reload();

 private:
  SecretStore() { Reload(); }

  OrderedMap<QString, QString> secrets;
  bool changed = false;
};
