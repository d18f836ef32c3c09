/*
 * Keeps one resident for each bot and ties it to the hub. What the hub tells a bot's connection
 * goes to the listeners registered under the message's name, and what a bot says enters the hub
 * through that same connection. SetStatus opens and cuts the connection, so until it has been
 * called a bot neither hears nor speaks.
 */
#include "localserver/life/Residents.h"

#include "localserver/Chance.h"
#include "platform/GameClock.h"
#include "platform/Guarded.h"

namespace server {

Residents::Residents(RealtimeHub& hub, Users& users, Bots& bots) : hub(hub), users(users), bots(bots) {
  for (int number = 0; number < Bots::Count(); ++number) {
    // At creates the bot's user when needed, so it has to come before the lookup in users.
    const QString userId = bots.At(number).player.UserID;
    residents.push_back(std::make_unique<Resident>(Resident{userId, users.At(userId).Username, number, {}}));
  }
}

void Residents::On(const QString& message, Listener listener) {
  listeners[message] += std::move(listener);
}

void Residents::OnNotification(int code, NotificationListener listener) {
  On("notifications", [code, listener = std::move(listener)](Resident& bot, const JsonNode& content) {
    // One message can carry several notifications; the listener runs once for each with its code.
    for (const JsonNode& each : content["notifications"].Items())
      if (const auto notification = FromJson<RealtimeNotification>(each); notification.Code == code)
        listener(bot, notification);
  });
}

void Residents::Hear(Resident& bot, const JsonNode& message) {
  for (const auto& member : message.Members())
    for (const Listener& listener : listeners[member.first])
      Guarded("a bot", [&] { listener(bot, member.second); });
}

JsonNode Residents::Say(Resident& bot, const QString& message, const JsonObject& content) {
  if (!bot.connection) return {};
  try {
    return hub.Hear(*bot.connection, message, content);
  } catch (const std::exception&) {
    return {};
  }
}

void Residents::Later(double from, double to, std::function<void()> step) {
  // From 2 to 5 with a draw of 0.5 gives 3.5 seconds.
  const double seconds = from + (to - from) * Chance().generateDouble();
  Clock().Delay(
      this, seconds, [step = std::move(step)] { Guarded("a bot", step); }, GameClock::Pace::Real);
}

void Residents::SetStatus(Resident& bot, const QString& status) {
  if (status == "Offline") {
    if (bot.connection) bot.connection->Cut();
    return;
  }
  if (!bot.connection) {
    const UserPresence presence{bot.userId, NewId(), bot.username, ""};
    bot.connection = &hub.Enter(std::make_unique<Connection>(presence));
    // Connected before the status is said, so that the bot hears what follows from it. The
    // reference to the bot stays valid because each resident has its own allocation.
    connect(bot.connection, &Connection::Told, this,
            [this, &bot](const JsonNode& message) { Hear(bot, message); });
  }
  Say(bot, "status_update", {{"status", status}});
}

bool Residents::HasNumber(const QString& numericId) const {
  return std::ranges::any_of(residents, [&](const auto& bot) { return bot->NumericId() == numericId; });
}

UserSmallData Residents::CardOf(const Resident& bot) const {
  return FromJson<UserSmallData>(bots.At(bot.number).card);
}

}  // namespace server
