#pragma once

#include <QMetaType>

#include "platform/JsonRecord.h"

// The text of a chat message: {"TYPE": the name of a record, "DATA": that record's JSON as a text}. A plain
// text counts as a record named "String".
//
//   const ChatContent content = ChatContent::Read(message.Content);
//   if (content.Holds<QString>()) text = content.As<QString>();
//
// Read and As fail for what can't be read: guard each message by itself.
class ChatContent {
 public:
  template <class T>
  static ChatContent Of(const T& data) {
    return ChatContent(NameOf<T>(), Compact(::ToJson(data)));
  }
  static ChatContent Read(const QString& content);

  const QString& Type() const { return type; }
  template <class T>
  bool Holds() const {
    return type == NameOf<T>();
  }
  template <class T>
  T As() const {
    return FromJsonText<T>(data);
  }

  JsonObject ToJson() const { return {{"TYPE", type}, {"DATA", data}}; }
  QString ToText() const { return Compact(ToJson()); }

 private:
  ChatContent(const QString& type, const QString& data) : type(type), data(data) {}
  static QString Compact(const JsonNode& node);

  template <class T>
  static QString NameOf() {
    return std::is_same_v<T, QString> ? QStringLiteral("String")
                                      : QString::fromLatin1(QMetaType::fromType<T>().name());
  }

  QString type;
  QString data;  // JSON
};
