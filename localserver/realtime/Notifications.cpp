#include "localserver/realtime/Notifications.h"

namespace server {

static const QString nobody = "00000000-0000-0000-0000-000000000000";

Notifications::Notifications(RealtimeHub& hub) : hub(hub) {
  using Request = RealtimeHub::Request;
  hub.Route("GET", "notification",
            [this](const Request& request) { return List(request.userId, request.query); });
  hub.Route("DELETE", "notification", [this](const Request& request) {
    Delete(request.userId, request.query.allQueryItemValues("ids", QUrl::FullyDecoded));
    return JsonObject();
  });
  QObject::connect(&hub, &RealtimeHub::Replaced, &hub, [this](Connection* connection) {
    Send(connection->presence.UserId, -7, "Another device signed in", JsonObject(), {}, false);
  });
}

void Notifications::Send(const QString& to, int code, const QString& subject, const JsonNode& content,
                         const QString& from, bool persistent) {
  RealtimeNotification notification{
      NewId(), subject, content.ToJsonString(), code, from.isEmpty() ? nobody : from, Now(), persistent};
  for (int times = tellsTwice() ? 2 : 1; times > 0; --times)
    hub.Push(to, "notifications", JsonObject{{"notifications", JsonArray{ToWire(notification)}}});
  if (!persistent) return;
  notification.Content = AsStored(content);
  notification.SenderId = from;
  stored[to][++last] = notification;
}

const RealtimeNotification* Notifications::Find(const QString& userId, const QString& id) const {
  if (const auto own = stored.find(userId); own != stored.end())
    for (const auto& [number, notification] : own->second)
      if (notification.Id == id) return &notification;
  return nullptr;
}

void Notifications::Delete(const QString& userId, const QStringList& ids) {
  std::erase_if(stored[userId], [&](const auto& entry) { return ids.contains(entry.second.Id); });
}

JsonNode Notifications::List(const QString& userId, const QUrlQuery& query) const {
  const int limit = LimitIn(query);
  const auto from = PositionIn(query, "cacheable_cursor");
  NotificationList page;
  if (from) page.CacheableCursor = CursorAt(*from);
  const auto own = stored.find(userId);
  if (own == stored.end()) return ToWire(page);
  for (auto next = own->second.upper_bound(from.value_or(0));
       next != own->second.end() && page.Notifications.size() < limit; ++next) {
    page.Notifications += next->second;
    page.CacheableCursor = CursorAt(next->first);
  }
  return ToWire(page);
}

}  // namespace server
