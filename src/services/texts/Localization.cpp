#include "services/texts/Localization.h"

#include <QDir>

#include "platform/Assets.h"

static const QStringList languages{"en", "ar", "fa"};

Localization& Localization::Instance() {
  static Localization localization;
  return localization;
}

Localization* Localization::create(QQmlEngine*, QJSEngine*) {
  QJSEngine::setObjectOwnership(&Instance(), QJSEngine::CppOwnership);
  return &Instance();
}

void Localization::Select(int index) {
  if (index >= 0 && index < languages.size()) language = languages[index];
}

QString Localization::Find(const QString& table, const QString& key, const QString& language) {
  const Table* found = TableNamed(table);
  return found ? found->Get(key).Get(language) : QString();
}

void Localization::Add(const QString& table, const QString& key, const QString& text,
                       const QString& language) {
  if (table.isEmpty() || key.isEmpty() || text.isEmpty())
    return GlobalLogger::LogWarning("[LOC] Invalid runtime localization entry. Table:" + table +
                                    ", Key:" + key + ", Locale:" + language);
  if (!languages.contains(language)) return GlobalLogger::LogError("[LOC] Locale not found: " + language);
  Table* found = TableNamed(table);
  if (!found)
    return GlobalLogger::LogError("[LOC] Failed to load table.\nTable: " + table + "\nLocale: " + language +
                                  "\nException: no such table");
  QString& entry = (*found)[key][language];
  const QString place = "\nTable:" + table + ", Locale:" + language + ", Key:" + key + ", Value:";
  if (!entry.isNull()) return GlobalLogger::Log("[LOC] Entry already exists. Skip adding." + place + entry);
  entry = text;
  GlobalLogger::Log("[LOC] Runtime entry added." + place + text);
}

// A table is read when it is first asked for. Its name may come from a server, so it only picks a file.
Localization::Table* Localization::TableNamed(const QString& name) {
  const auto known = tables.find(name);
  if (known != tables.end()) return &*known;
  static const QDir folder(":/assets/texts");
  if (!folder.entryList().contains(name + ".json")) return nullptr;
  return &*tables.insert(name, ReadAsset<Table>("texts/" + name + ".json"));
}
