#pragma once

#include "PassTime.h"
#include "engine/GlobalVariables.h"
#include "realtime/RealtimeTest.h"

class NotificationTest : public RealtimeTest {
 protected:
  NotificationTest() {
    Localization::Instance().Select(0);
    Pass(5);  // the toasts of earlier tests go
    server.answers["GET user"] = JsonObject{{"users", JsonArray{Ali()}}};
    flows->isHomeUp = true;
    Connect();
  }

  static JsonObject Ali() { return {{"id", "u7"}, {"username", "Tarnwick_7"}, {"metadata", "{}"}}; }
  // From Ali, or from the operators what only they may tell.
  static JsonObject Notification(const QString& id, int code, const QString& content,
                                 const QString& time = "2026-12-22T18:38:45Z") {
    const bool isAlis = code < 0 || code == 100 || code == 200;
    return {{"id", id},
            {"subject", "Ali wants to chat"},
            {"content", content},
            {"code", code},
            {"create_time", time},
            {"sender_id", isAlis ? "u7" : ""}};
  }
  // What a friend's invitation carries, but for what stands in `rest`.
  static QString Invitation(const QString& party, const QString& rest = R"(,"arena_id":12)") {
    return QStringLiteral(R"({"party_id":"%1","sender_small_data":{"profileName":"Ali"},"arena_type":"3",)"
                          R"("bet_amount":500%2})")
        .arg(party, rest);
  }

  // The ids in the requests that delete notifications.
  QStringList Deleted() const {
    QStringList requests;
    for (const JsonNode& query : server.Asked("DELETE notification")) requests += query["ids"].ToText();
    return requests;
  }
  // The newest first.
  QStringList Toasts() const {
    QStringList texts;
    for (int i = 0; i < toasts->rowCount(); ++i)
      texts += toasts->data(toasts->index(i), 0).value<QObject*>()->property("text").toString();
    return texts;
  }

 private:
  const RowsModel* toasts = ClientCoordinator::Instance().property("toasts").value<RowsModel*>();
};
