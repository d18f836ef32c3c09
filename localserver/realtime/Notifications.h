#pragma once

#include "localserver/realtime/RealtimeHub.h"

namespace server {

// What the server tells single players: at once where they are connected, and kept until they delete it.
class Notifications {
 public:
  explicit Notifications(RealtimeHub& hub);

  // `from` is empty when the server itself speaks.
  void Send(const QString& to, int code, const QString& subject, const JsonNode& content, const QString& from,
            bool persistent = true);
  const RealtimeNotification* Find(const QString& userId, const QString& id) const;
  void Delete(const QString& userId, const QStringList& ids);

  std::function<bool()> tellsTwice = [] { return false; };

 private:
  JsonNode List(const QString& userId, const QUrlQuery& query) const;

  RealtimeHub& hub;
  std::map<QString, std::map<qint64, RealtimeNotification>> stored;  // by user id, in their order
  qint64 last = 0;
};

}  // namespace server
