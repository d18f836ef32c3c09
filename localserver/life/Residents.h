#pragma once

#include "localserver/realtime/Bots.h"

namespace server {

// A bot as one of the players.
struct Resident {
  QString userId;
  QString username;
  int number = 0;                   // among the bots
  QPointer<Connection> connection;  // none while it is offline

  QString NumericId() const { return username.section(u'_', 1); }
};

// The bots as people: each is online or not, hears what a player's game would hear, and says what one would.
//
//   residents.On("party_close", [](Resident& bot, const JsonNode& content) { ... });
//   residents.Say(bot, "party_join", {{"party_id", id}});
class Residents : public QObject {
 public:
  using Listener = std::function<void(Resident& bot, const JsonNode& content)>;
  using NotificationListener = std::function<void(Resident& bot, const RealtimeNotification& notification)>;

  Residents(RealtimeHub& hub, Users& users, Bots& bots);

  void On(const QString& message, Listener listener);
  void OnNotification(int code, NotificationListener listener);
  // The answer; null when it is refused, or the bot is offline.
  JsonNode Say(Resident& bot, const QString& message, const JsonObject& content);
  void Later(double from, double to, std::function<void()> step);  // seconds

  void SetStatus(Resident& bot, const QString& status);  // "Menu", "OnlineMatch" ...; "Offline" leaves
  UserSmallData CardOf(const Resident& bot) const;

  Resident& At(int number) { return *residents[size_t(number)]; }
  bool Has(const QString& userId) const { return bots.Has(userId); }
  bool HasNumber(const QString& numericId) const;

 private:
  void Hear(Resident& bot, const JsonNode& message);

  RealtimeHub& hub;
  Users& users;
  Bots& bots;
  std::vector<std::unique_ptr<Resident>> residents;
  std::map<QString, QList<Listener>> listeners;  // by the message that they hear
};

}  // namespace server
