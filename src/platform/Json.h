#pragma once

#include <QString>
#include <concepts>
#include <memory>
#include <stdexcept>
#include <variant>

#include "platform/OrderedMap.h"

// What a document that doesn't hold what is asked of it fails with.
class JsonError : public std::runtime_error {
 public:
  explicit JsonError(const QString& what) : std::runtime_error(what.toStdString()) {}
};

// A decimal number that keeps its scale: 1.50 stays 1.50. At most 96 bits of digits, 28 of them behind the
// point.
struct JsonDecimal {
  unsigned __int128 digits = 0;
  int scale = 0;
  bool negative = false;

  static std::optional<JsonDecimal> FromText(QStringView text);
  std::optional<qint64> ToWhole() const;  // halves go to the even neighbour; none beyond 64 bits
  QString ToText() const;
};

// A node of a JSON document. Copies share what they hold. An empty node stands for null.
class JsonNode {
 public:
  JsonNode() = default;
  JsonNode(const QString& text);
  JsonNode(const char* text) : JsonNode(QString::fromUtf8(text)) {}
  JsonNode(int number) : JsonNode(qint64(number)) {}
  JsonNode(qint64 number);
  JsonNode(double number);
  template <std::same_as<bool> Bool>  // or every pointer would be one
  JsonNode(Bool truth);

  // Reads what it can: what isn't JSON becomes an empty node or is left out. To learn whether a text is
  // JSON at all, ask IsJson: here "token refused" reads as true.
  static JsonNode ParseJsonString(const QString& text);
  static bool IsJson(const QString& text);
  static bool IsWhole(const QString& text);  // every bracket is closed
  // Objects and lists may travel as a text that holds them.
  JsonNode Unwrapped() const { return IsObject() || IsArray() ? *this : ParseJsonString(ToText()); }

  explicit operator bool() const { return content != nullptr; }
  bool IsObject() const;
  bool IsArray() const;
  bool IsText() const { return As<QString>(); }
  bool IsBool() const { return As<bool>(); }
  bool ContainsKey(const QString& key) const;     // also when null stands there
  JsonNode operator[](const QString& key) const;  // fails when an object lacks the key
  JsonNode Get(const QString& key) const { return ContainsKey(key) ? (*this)[key] : JsonNode(); }

  QString ToText() const;  // null for an empty node; a number in plain digits; "True" or "False"
  int ToInt() const;
  qint64 ToLong() const;
  double ToDouble() const;
  bool ToBool() const;

  QString ToJsonString() const;
  QString ToJsonPrettyPrintString() const;

  const OrderedMap<QString, JsonNode>& Members() const&;  // empty when it is no object
  const QList<JsonNode>& Items() const&;                  // empty when it is no array
  // By value, so that a loop over what a call answered doesn't outlive it.
  const OrderedMap<QString, JsonNode> Members() && { return std::as_const(*this).Members(); }
  const QList<JsonNode> Items() && { return std::as_const(*this).Items(); }

 protected:
  using Content =
      std::variant<QString, qint64, bool, JsonDecimal, OrderedMap<QString, JsonNode>, QList<JsonNode>>;

  explicit JsonNode(Content content) : content(std::make_shared<Content>(std::move(content))) {}
  template <class T>
  T* As() const {
    return content ? std::get_if<T>(content.get()) : nullptr;
  }

  std::shared_ptr<Content> content;

 private:
  void Write(QString& out) const;
  friend class JsonReader;
};

class JsonObject : public JsonNode {
 public:
  JsonObject() : JsonNode(Content(OrderedMap<QString, JsonNode>())) {}
  JsonObject(std::initializer_list<std::pair<QString, JsonNode>> members);

  void Add(const QString& key, const JsonNode& value);  // fails when the key is there
  JsonNode& operator[](const QString& key) { return (*As<OrderedMap<QString, JsonNode>>())[key]; }
};

class JsonArray : public JsonNode {
 public:
  JsonArray() : JsonNode(Content(QList<JsonNode>())) {}
  JsonArray(std::initializer_list<JsonNode> items);

  void Add(const JsonNode& item) { As<QList<JsonNode>>()->append(item); }
};

template <std::same_as<bool> Bool>
JsonNode::JsonNode(Bool truth) : JsonNode(Content(bool(truth))) {}
