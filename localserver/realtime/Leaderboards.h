#pragma once

#include "localserver/realtime/RealtimeHub.h"

namespace server {

// Boards on which players or groups are ranked by what they scored.
class Leaderboards {
 public:
  explicit Leaderboards(RealtimeHub& hub);

  struct Entry {
    QString ownerId;
    QString username;
    qint64 score = 0;
    int times = 0;
    JsonNode metadata;
    QString createTime;
    QString updateTime;
  };
  // Adds to what the owner has. A board that isn't there yet begins.
  void Score(const QString& boardId, const QString& ownerId, const QString& username, qint64 points,
             const JsonNode& metadata);
  void EndOn(const QString& boardId, const QDateTime& end) { ends[boardId] = end; }  // of its season

 private:
  JsonNode List(const QString& boardId, const QUrlQuery& query) const;
  JsonNode ListAround(const QString& boardId, const QString& ownerId, const QUrlQuery& query) const;
  JsonNode Record(const QString& boardId, int place) const;

  std::map<QString, QList<Entry>> boards;  // by id, the best first
  std::map<QString, QDateTime> ends;
};

}  // namespace server
