/*
 * Finds a record's member under any accepted spelling of its key and takes the items of a list.
 */
#include "platform/JsonRecord.h"

static QString Plain(QString key) {
  return key.remove(u'_').toLower();
}

JsonNode json_record::Member(const JsonNode& node, const char* key) {
  const QString asWritten = QString::fromLatin1(key);
  if (node.ContainsKey(asWritten)) return node[asWritten];
  // An exact key wins; otherwise the first match without underscores and case is taken, so
  // table_name finds TableName.
  const QString plain = Plain(asWritten);
  for (const auto& [other, value] : node.Members())
    if (Plain(other) == plain) return value;
  return {};
}

// Servers that think in Lua write an empty list as {}.
QList<JsonNode> json_record::ListItems(const JsonNode& node) {
  const bool isEmptyTable = node.IsObject() && node.Members().IsEmpty();
  if (!node.IsArray() && !isEmptyTable) throw JsonError(QStringLiteral("no array where a list stands"));
  return node.Items();
}
