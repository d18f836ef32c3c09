#pragma once

#include <QString>
#include <functional>

#include "platform/OrderedMap.h"

// Tokens, passwords and codes rest here, encrypted. What is kept here never shows in a log line.
//
// The key rests in the system's keyring, or, where none answers, in a file that only the user can read. Each
// key has a file of its own, so that no start replaces secrets that it couldn't read: when the keyring stays
// away, the game begins a second file, and when it is back, what that one holds joins the first.
class SecretStore {
 public:
  static SecretStore& Instance();

  explicit SecretStore(std::function<QByteArray()> keyring);  // answers the keyring's key, or nothing

  QString Get(const QString& key);                      // null when there is none
  void Set(const QString& key, const QString& secret);  // null forgets it
  bool IsChanged() const { return changed; }
  QString Save();  // answers what went wrong, null when nothing did
  void Reload();   // forgets what was not saved

  // For a save beside the main thread: a copy is saved there, and tells afterwards how that went.
  SecretStore TakeChanges();
  void Settle(const SecretStore& saved);

 private:
  void Open();
  void Read(const QByteArray& key);
  QString FileOf(const QByteArray& key) const;
  QString KeyFile() const { return folder + "/secrets.key"; }
  QString KeepKeyInFile();
  void ForgetFileKey();

  std::function<QByteArray()> keyring;
  QString folder;
  QByteArray keyringKey, fileKey;
  OrderedMap<QString, QString> secrets;
  bool opened = false;
  bool changed = false;
};
