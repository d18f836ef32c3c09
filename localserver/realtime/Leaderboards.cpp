#include "localserver/realtime/Leaderboards.h"

namespace server {

Leaderboards::Leaderboards(RealtimeHub& hub) {
  using Request = RealtimeHub::Request;
  hub.Route("GET", "leaderboard/*",
            [this](const Request& request) { return List(request.parts[0], request.query); });
  hub.Route("GET", "leaderboard/*/owner/*", [this](const Request& request) {
    return ListAround(request.parts[0], request.parts[1], request.query);
  });
}

void Leaderboards::Score(const QString& boardId, const QString& ownerId, const QString& username,
                         qint64 points, const JsonNode& metadata) {
  QList<Entry>& board = boards[boardId];
  auto entry =
      std::find_if(board.begin(), board.end(), [&](const Entry& other) { return other.ownerId == ownerId; });
  if (entry == board.end()) entry = board.insert(board.end(), {ownerId, {}, 0, 0, {}, Now(), {}});
  entry->username = username;
  entry->score += points;
  ++entry->times;
  entry->metadata = metadata;
  entry->updateTime = Now();
  std::stable_sort(board.begin(), board.end(),
                   [](const Entry& a, const Entry& b) { return a.score > b.score; });
}

JsonNode Leaderboards::Record(const QString& boardId, int place) const {
  const Entry& entry = boards.at(boardId)[place];
  JsonObject record{{"leaderboard_id", boardId},       {"owner_id", entry.ownerId},
                    {"username", entry.username},      {"score", QString::number(entry.score)},
                    {"num_score", entry.times},        {"metadata", AsStored(entry.metadata)},
                    {"create_time", entry.createTime}, {"update_time", entry.updateTime}};
  if (const auto end = ends.find(boardId); end != ends.end())
    record["expiry_time"] = end->second.toString(Qt::ISODate);
  record["rank"] = QString::number(place + 1);
  record["max_num_score"] = 1000000;
  return record;
}

JsonNode Leaderboards::List(const QString& boardId, const QUrlQuery& query) const {
  const auto board = boards.find(boardId);
  if (board == boards.end()) return JsonObject();
  QList<int> places(board->second.size());
  std::iota(places.begin(), places.end(), 0);
  QString cursor;
  JsonArray records, own;
  for (const int place : PageOf(places, query, cursor)) records.Add(Record(boardId, place));
  const QStringList owners = query.allQueryItemValues("owner_ids", QUrl::FullyDecoded);
  for (const int place : places)
    if (owners.contains(board->second[place].ownerId)) own.Add(Record(boardId, place));
  return WithoutDefaults(JsonObject{{"records", records}, {"owner_records", own}, {"next_cursor", cursor}});
}

JsonNode Leaderboards::ListAround(const QString& boardId, const QString& ownerId,
                                  const QUrlQuery& query) const {
  const auto board = boards.find(boardId);
  if (board == boards.end()) return JsonObject();
  const QList<Entry>& all = board->second;
  const auto owner =
      std::find_if(all.begin(), all.end(), [&](const Entry& entry) { return entry.ownerId == ownerId; });
  if (owner == all.end()) return JsonObject();
  const int limit = LimitIn(query);
  const int before = int(owner - all.begin()) - limit / 2;
  const int first = std::max(0, std::min(before, int(all.size()) - limit));
  JsonArray records;
  for (int place = first; place < std::min<int>(first + limit, int(all.size())); ++place)
    records.Add(Record(boardId, place));
  return JsonObject{{"records", records}};
}

}  // namespace server
