#include "model/Owed.h"

#include "model/AccountManager.h"

static QStringList Creditors(const Setting<QString>& thing) {
  return KeyValueStore::Instance().Get(thing).split(',', Qt::SkipEmptyParts);
}

static void Store(const Setting<QString>& thing, const QStringList& creditors) {
  KeyValueStore::Instance().Set(thing, creditors.join(','));
  KeyValueStore::Instance().Save();
}

bool Owed::IsOwed(const Setting<QString>& thing) {
  return Creditors(thing).contains(Account()->Id());
}

void Owed::Remember(const Setting<QString>& thing) {
  if (!IsOwed(thing)) Store(thing, Creditors(thing) + QStringList(Account()->Id()));
}

void Owed::Settle(const Setting<QString>& thing) {
  QStringList creditors = Creditors(thing);
  if (creditors.removeAll(Account()->Id())) Store(thing, creditors);
}
