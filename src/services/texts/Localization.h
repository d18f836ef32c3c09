#pragma once

#include <QHash>
#include <QQmlEngine>

#include "platform/OrderedMap.h"
#include "platform/ViewValue.h"
#include "services/texts/DrawnText.h"

// The selected language and the string tables of all languages. It outlives a reset of the services.
class Localization : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_SINGLETON

 public:
  VIEW(QString, language){QStringLiteral("fa")};

  static Localization& Instance();
  static Localization* create(QQmlEngine*, QJSEngine*);

  void Select(int index);  // by the order in which the choice is stored: English, Arabic, Persian
  bool IsEnglish() const { return language.value() == "en"; }

  // The text of a key; null when the table hasn't got it.
  Q_INVOKABLE QString Find(const QString& table, const QString& key, const QString& language);
  QString Find(const QString& table, const QString& key) { return Find(table, key, language); }

  // Adds a text that came at run time, in memory. The tables' own texts stay.
  void Add(const QString& table, const QString& key, const QString& text, const QString& language);

  Q_INVOKABLE QString Drawn(const QString& text, const QString& language) const {
    return DrawnText::Plain(text, language);
  }
  Q_INVOKABLE QString Styled(const QString& text) const { return DrawnText::Styled(text); }
  Q_INVOKABLE bool HasTags(const QString& text) const { return DrawnText::HasTags(text); }

 private:
  using Table = OrderedMap<QString, OrderedMap<QString, QString>>;  // key -> language -> text

  Localization() = default;
  Table* TableNamed(const QString& name);

  QHash<QString, Table> tables;
};
