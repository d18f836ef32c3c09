#pragma once

#include <QUrlQuery>

#include "localserver/Refusals.h"
#include "realtime/client/Records.h"

namespace server {

// As the realtime server writes: members that hold a default value are left out, but for a few.
inline JsonNode WithoutDefaults(const JsonNode& node, const QStringList& kept = {}) {
  if (node.IsArray()) {
    JsonArray items;
    for (const JsonNode& item : node.Items()) items.Add(WithoutDefaults(item, kept));
    return items;
  }
  if (!node.IsObject()) return node;
  JsonObject members;
  for (const auto& [key, value] : node.Members()) {
    const QString text = value.ToJsonString();
    const bool isDefault = !value || text == "\"\"" || text == "0" || text == "false" || text == "[]";
    if (!isDefault || kept.contains(key)) members[key] = WithoutDefaults(value, kept);
  }
  return members;
}

template <class Record>
JsonNode ToWire(const Record& record, const QStringList& kept = {}) {
  return WithoutDefaults(ToJson(record), kept);
}

// Chats, parties and matches don't tell what a player has last said of himself.
inline UserPresence WithoutStatus(UserPresence presence) {
  presence.Status.clear();
  return presence;
}

QString NewId();
QString Now();  // as the server writes times

// JSON that the server stores comes back written anew: nobody may compare such texts.
QString AsStored(const JsonNode& node);

// Cursors hold signs that must be encoded in a query, as the real ones do.
QString CursorAt(qint64 position);
std::optional<qint64> PositionIn(const QUrlQuery& query, const QString& key = "cursor");
int LimitIn(const QUrlQuery& query, int most = 100);

// One page of a list; `cursor` tells where the next one begins.
template <class Item>
QList<Item> PageOf(const QList<Item>& all, const QUrlQuery& query, QString& cursor, int most = 100) {
  const int limit = LimitIn(query, most);
  const qint64 from = PositionIn(query).value_or(0);
  if (from + limit < all.size()) cursor = CursorAt(from + limit);
  return all.mid(from, limit);
}

// For a record with a few members changed.
JsonObject CopyOf(const JsonNode& object);

}  // namespace server
