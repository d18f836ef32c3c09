#include "localserver/realtime/Matchmaker.h"

#include <QUuid>

#include "platform/GameClock.h"

namespace server {

Matchmaker::Matchmaker(RealtimeHub& hub, Matches& matches) : hub(hub), matches(matches) {
  hub.On("matchmaker_add", [this](Connection& from, const JsonNode& content) {
    const QString ticket = Add({from.presence}, "", content);
    return JsonObject{{"matchmaker_ticket", JsonObject{{"ticket", ticket}}}};
  });
  hub.On("matchmaker_remove", [this](Connection& from, const JsonNode& content) {
    Remove(content.Get("ticket").ToText(), from.presence.SessionId);
    return JsonObject();
  });
  connect(&hub, &RealtimeHub::Disconnected, this,
          [this](const UserPresence& presence) { RemoveAllOf(presence.SessionId); });
}

// "+properties.engine:E1 +properties.arenaID:12"
static OrderedMap<QString, QString> RequiredBy(const QString& query) {
  static const QRegularExpression term(R"(\+properties\.([^:\s]+):(\S+))");
  OrderedMap<QString, QString> required;
  for (auto found = term.globalMatch(query); found.hasNext();) {
    const QRegularExpressionMatch match = found.next();
    required[match.captured(1)] = match.captured(2);
  }
  return required;
}

bool Matchmaker::Ticket::Fits(const Ticket& other) const {
  return players == other.players && std::all_of(required.begin(), required.end(), [&](const auto& term) {
           const QString* value = other.properties.Find(term.first);
           return value && *value == term.second;
         });
}

bool Matchmaker::Ticket::Shares(const Ticket& other) const {
  return std::ranges::any_of(people, [&](const UserPresence& one) {
    return std::ranges::find(other.people, one.UserId, &UserPresence::UserId) != other.people.end();
  });
}

QString Matchmaker::Add(const QList<UserPresence>& people, const QString& partyId, const JsonNode& content) {
  Ticket ticket{QUuid::createUuid().toString(QUuid::WithoutBraces),
                partyId.isEmpty() ? people.first().SessionId : partyId,
                partyId,
                people,
                {},
                RequiredBy(content.Get("query").ToText()),
                content.Get("max_count").ToInt()};
  ReadJson(content.Get("string_properties"), ticket.properties);
  if (ticket.players != 2 && ticket.players != 4)
    throw Refused(Refusal::InvalidArgument, "Invalid maximum count, matches are of 2 or 4");
  if (people.size() > ticket.players)
    throw Refused(Refusal::InvalidArgument, "Invalid maximum count, the party is larger");
  tickets += ticket;
  // The answer goes first.
  QMetaObject::invokeMethod(
      this, [this, ticket] { Match(ticket, false); }, Qt::QueuedConnection);
  Clock().Delay(
      this, patience, [this, ticket] { Match(ticket, true); }, GameClock::Pace::Real);
  return ticket.id;
}

void Matchmaker::Remove(const QString& ticket, const QString& owner) {
  const auto removed =
      tickets.removeIf([&](const Ticket& known) { return known.id == ticket && known.owner == owner; });
  if (removed == 0) throw Refused(Refusal::InvalidArgument, "Matchmaker ticket not found");
}

void Matchmaker::RemoveAllOf(const QString& owner) {
  tickets.removeIf([&](const Ticket& ticket) { return ticket.owner == owner; });
}

static qsizetype People(const auto& table) {
  qsizetype people = 0;
  for (const auto& ticket : table) people += ticket.people.size();
  return people;
}

Matchmaker::Table Matchmaker::TableAround(const Ticket& ticket) const {
  Table table{ticket};
  for (const Ticket& other : tickets) {
    const bool fits = std::all_of(table.begin(), table.end(), [&](const Ticket& seated) {
      return seated.id != other.id && seated.Fits(other) && other.Fits(seated) && !seated.Shares(other);
    });
    if (fits && People(table) + other.people.size() <= ticket.players) table += other;
  }
  return table;
}

void Matchmaker::Match(const Ticket& ticket, bool withBots) {
  const auto waits = [&](const Ticket& known) { return known.id == ticket.id; };
  if (std::none_of(tickets.begin(), tickets.end(), waits)) return;
  const Table table = TableAround(ticket);
  const int free = ticket.players - int(People(table));
  const bool isLone = table.size() == 1 && free == 0;  // a ticket isn't matched with itself
  if (!isLone && (free == 0 || withBots)) Announce(table, free);
}

void Matchmaker::Announce(const Table& table, int bots) {
  MatchmakerMatched matched;
  QList<MatchSeat> players;
  for (const Ticket& ticket : table)
    for (const UserPresence& member : ticket.people) {
      const QString card = ticket.properties.Get(member.Username);
      players +=
          matches.Player(member.UserId, JsonNode::IsJson(card) ? JsonNode::ParseJsonString(card) : JsonNode(),
                         int(ticket.people.size()));
      matched.Users += MatchmakerUser{member, ticket.partyId, ticket.properties};
    }
  OrderedMap<QString, QString> properties = table.first().required;
  const auto sits = [&players](const MatchSeat& bot) {  // with his friends
    return std::ranges::any_of(
        players, [&](const MatchSeat& seat) { return seat.player.UserID == bot.player.UserID; });
  };
  for (; bots > 0; --bots) {
    MatchSeat bot = matches.bots.Next();
    while (sits(bot)) bot = matches.bots.Next();
    players += bot;
    const QString username = QStringLiteral("Tarnwick_%1").arg(bot.account);
    auto own = properties;
    own[username] = bot.card.ToJsonString();
    matched.Users += MatchmakerUser{{bot.player.UserID, "", username, "", false}, "", own};
  }
  matched.MatchId = matches.Create(table.first().properties.Get("arenaID").toInt(), players).id;
  for (const Ticket& ticket : table) {
    Remove(ticket.id, ticket.owner);
    for (const UserPresence& member : ticket.people) {
      matched.Ticket = ticket.id;
      matched.Self = {member, ticket.partyId, ticket.properties};
      hub.Push(member, "matchmaker_matched", ToWire(matched));
    }
  }
}

}  // namespace server
