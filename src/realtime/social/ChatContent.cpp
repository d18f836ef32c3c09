#include "realtime/social/ChatContent.h"

// The server nests what it writes itself.
ChatContent ChatContent::Read(const QString& content) {
  const JsonNode node = FromJsonText<JsonNode>(content);
  const JsonNode data = node.Get("DATA");
  return ChatContent(node.Get("TYPE").ToText(), data.IsText() ? data.ToText() : data.ToJsonString());
}

// Three characters that some readers take for the end of a line travel as escapes.
QString ChatContent::Compact(const JsonNode& node) {
  return node.ToJsonString()
      .replace(QChar(0x85), QLatin1StringView("\\u0085"))
      .replace(QChar(0x2028), QLatin1StringView("\\u2028"))
      .replace(QChar(0x2029), QLatin1StringView("\\u2029"));
}
