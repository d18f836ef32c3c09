#include "localserver/realtime/Wire.h"

#include <QUuid>

#include "platform/GameClock.h"

namespace server {

QString NewId() {
  return QUuid::createUuid().toString(QUuid::WithoutBraces);
}

QString Now() {
  return Clock().UtcNow().toString(Qt::ISODate);
}

JsonObject CopyOf(const JsonNode& object) {
  JsonObject copy;
  for (const auto& [key, value] : object.Members()) copy[key] = value;
  return copy;
}

QString AsStored(const JsonNode& node) {
  QStringList parts;
  if (node.IsArray()) {
    for (const JsonNode& item : node.Items()) parts += AsStored(item);
    return u'[' + parts.join(", ") + u']';
  }
  if (!node.IsObject()) return node.ToJsonString();
  QStringList keys = node.Members().Keys();
  std::sort(keys.begin(), keys.end(), [](const QString& a, const QString& b) {
    return std::pair(a.size(), a) < std::pair(b.size(), b);
  });
  for (const QString& key : keys) parts += JsonNode(key).ToJsonString() + ": " + AsStored(node[key]);
  return u'{' + parts.join(", ") + u'}';
}

QString CursorAt(qint64 position) {
  return QStringLiteral("/+%1=").arg(position);
}

std::optional<qint64> PositionIn(const QUrlQuery& query, const QString& key) {
  const QString cursor = query.queryItemValue(key, QUrl::FullyDecoded);
  if (cursor.isEmpty()) return {};
  bool valid = false;
  const qint64 position = cursor.mid(2).section(u'=', 0, 0).toLongLong(&valid);
  if (!valid || position < 0 || cursor != CursorAt(position))
    throw Refused(Refusal::InvalidArgument, "Malformed cursor was used.");
  return position;
}

int LimitIn(const QUrlQuery& query, int most) {
  const QString text = query.queryItemValue("limit");
  const int limit = text.isEmpty() ? most : text.toInt();
  if (limit < 1 || limit > most)
    throw Refused(Refusal::InvalidArgument, "Invalid limit - limit must be between 1 and 100.");
  return limit;
}

}  // namespace server
