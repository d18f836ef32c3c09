#pragma once

#include <QDateTime>
#include <QList>
#include <memory>
#include <optional>
#include <type_traits>

#include "platform/EnumName.h"
#include "platform/Json.h"

// How records travel. A record names its members beside itself, in the order in which they are written:
//
//   struct MatchPiece {
//     int PieceID = 0;
//     int Position = -1;
//
//     static void Fields(auto&& field) {
//       field("piece_id", &MatchPiece::PieceID);
//       field("position", &MatchPiece::Position);
//     }
//   };
//
// Where all keys are the members' own names: JSON_FIELDS(MatchPiece, PieceID, Position)
// A derived record begins with its base's: Base::Fields(field);
//
// A member that is absent or null keeps its default, a member that doesn't fit fails the whole record,
// and what the record doesn't name is passed over. Keys are found in other spellings too ("tableName",
// "table_name", "TableName"). Enumerations travel as numbers; as keys they are written by name; both forms
// are read. What a map names joins what the map holds already.

#define JSON_FIELDS(Record, ...)            \
  static void Fields(auto&& field) {        \
    using Self = Record;                    \
    JSON_ANEW(JSON_EACH_FIELD(__VA_ARGS__)) \
  }
#define JSON_EACH_FIELD(member, ...) \
  field(#member, &Self::member);     \
  __VA_OPT__(JSON_NEXT_FIELD JSON_PARENTHESES(__VA_ARGS__))
#define JSON_NEXT_FIELD() JSON_EACH_FIELD
#define JSON_PARENTHESES ()
// A macro repeats itself only when its text is read anew: this does it 64 times.
#define JSON_ANEW(...) JSON_ANEW3(JSON_ANEW3(JSON_ANEW3(JSON_ANEW3(__VA_ARGS__))))
#define JSON_ANEW3(...) JSON_ANEW2(JSON_ANEW2(JSON_ANEW2(JSON_ANEW2(__VA_ARGS__))))
#define JSON_ANEW2(...) JSON_ANEW1(JSON_ANEW1(JSON_ANEW1(JSON_ANEW1(__VA_ARGS__))))
#define JSON_ANEW1(...) __VA_ARGS__

template <class T>
concept JsonRecord = requires {
  T::Fields([](const char*, auto) {});
};

template <class T>
void ReadJson(const JsonNode& node, T& value);

template <class T>
JsonNode ToJson(const T& value);

template <class T>
T FromJson(const JsonNode& node) {
  T value{};
  ReadJson(node, value);
  return value;
}

// Fills a record from a text that must be JSON.
template <class T>
void ReadJsonText(const QString& text, T& value) {
  if (!JsonNode::IsJson(text)) throw JsonError(QStringLiteral("no JSON"));
  ReadJson(JsonNode::ParseJsonString(text), value);
}

template <class T>
T FromJsonText(const QString& text) {
  T value{};
  ReadJsonText(text, value);
  return value;
}

template <class T>
QString ToJsonText(const T& value) {
  return ToJson(value).ToJsonString();
}

namespace json_record {

JsonNode Member(const JsonNode& node, const char* key);  // null when no spelling of the key is there
QList<JsonNode> ListItems(const JsonNode& node);         // fails for what is no list

template <class Key>
QString KeyToText(const Key& key) {
  if constexpr (std::is_enum_v<Key>) {
    const QString name = EnumName(key);
    return name.isEmpty() ? QString::number(qint64(key)) : name;
  } else if constexpr (std::is_integral_v<Key>) {
    return QString::number(key);
  } else {
    return key;
  }
}

template <class Enum>
Enum ReadEnum(const JsonNode& node) {
  if (node.IsText())
    if (const auto named = EnumFromName<Enum>(node.ToText(), Qt::CaseInsensitive)) return *named;
  return Enum(node.ToInt());
}

template <class Key>
Key KeyFromText(const QString& text) {
  if constexpr (std::is_enum_v<Key>) {
    return ReadEnum<Key>(JsonNode(text));
  } else if constexpr (std::is_integral_v<Key>) {
    return Key(JsonNode(text).ToLong());
  } else {
    return text;
  }
}

template <class T>
struct Kind {  // plain values, records and enumerations
  static void Read(const JsonNode& node, T& value) {
    if constexpr (std::is_same_v<T, JsonNode>)
      value = node;
    else if constexpr (std::is_same_v<T, QString>)
      value = node.ToText();
    else if constexpr (std::is_same_v<T, bool>)
      value = node.ToBool();
    else if constexpr (std::is_enum_v<T>)
      value = ReadEnum<T>(node);
    else if constexpr (std::is_same_v<T, QDateTime>)
      value = QDateTime::fromString(node.ToText(), Qt::ISODateWithMs);
    else if constexpr (std::is_floating_point_v<T>)
      value = T(node.ToDouble());
    else if constexpr (std::is_same_v<T, int>)
      value = node.ToInt();
    else if constexpr (std::is_integral_v<T>)
      value = T(node.ToLong());
    else
      ReadRecord(node, value);
  }
  static JsonNode Write(const T& value) {
    if constexpr (std::is_enum_v<T>)
      return JsonNode(int(value));
    else if constexpr (std::is_same_v<T, QDateTime>)
      return value.isValid() ? JsonNode(value.toString(Qt::ISODateWithMs)) : JsonNode();
    else if constexpr (std::is_floating_point_v<T>)
      return JsonNode(double(value));
    else if constexpr (JsonRecord<T>)
      return WriteRecord(value);
    else
      return JsonNode(value);
  }

 private:
  static void ReadRecord(const JsonNode& node, T& value) {
    if (!node.IsObject()) throw JsonError(QStringLiteral("no object where a record stands"));
    T::Fields([&](const char* key, auto member) { ReadJson(Member(node, key), value.*member); });
  }
  static JsonNode WriteRecord(const T& value) {
    JsonObject object;
    T::Fields([&](const char* key, auto member) { object[key] = ToJson(value.*member); });
    return object;
  }
};

template <class T>
struct Kind<std::optional<T>> {
  static void Read(const JsonNode& node, std::optional<T>& value) { value = FromJson<T>(node); }
  static JsonNode Write(const std::optional<T>& value) { return value ? ToJson(*value) : JsonNode(); }
};

template <class T>
struct Kind<std::shared_ptr<T>> {
  static void Read(const JsonNode& node, std::shared_ptr<T>& value) {
    value = std::make_shared<T>(FromJson<T>(node));
  }
  static JsonNode Write(const std::shared_ptr<T>& value) { return value ? ToJson(*value) : JsonNode(); }
};

template <class T>
struct Kind<QList<T>> {
  static void Read(const JsonNode& node, QList<T>& value) {
    const QList<JsonNode> items = ListItems(node);
    value.clear();
    for (const JsonNode& item : items) value.append(FromJson<T>(item));
  }
  static JsonNode Write(const QList<T>& value) {
    JsonArray array;
    for (const T& item : value) array.Add(ToJson(item));
    return array;
  }
};

template <class Key, class T>
struct Kind<OrderedMap<Key, T>> {
  static void Read(const JsonNode& node, OrderedMap<Key, T>& value) {
    if (!node.IsObject()) throw JsonError(QStringLiteral("no object where a map stands"));
    for (const auto& [key, item] : node.Members()) value[KeyFromText<Key>(key)] = FromJson<T>(item);
  }
  static JsonNode Write(const OrderedMap<Key, T>& value) {
    JsonObject object;
    for (const auto& [key, item] : value) object[KeyToText(key)] = ToJson(item);
    return object;
  }
};

}  // namespace json_record

template <class T>
void ReadJson(const JsonNode& node, T& value) {
  if (node) json_record::Kind<T>::Read(node, value);
}

template <class T>
JsonNode ToJson(const T& value) {
  return json_record::Kind<T>::Write(value);
}
