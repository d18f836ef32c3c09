#pragma once

#include "localserver/realtime/Matches.h"

namespace server {

// Brings together those whose tickets fit: each bears what the others require.
class Matchmaker : public QObject {
 public:
  Matchmaker(RealtimeHub& hub, Matches& matches);

  double patience = 5;  // seconds until bots take the places that are still free

  // Searches for people who stay together; their leader's ticket speaks for all. `content` is the message.
  QString Add(const QList<UserPresence>& people, const QString& partyId, const JsonNode& content);
  void Remove(const QString& ticket, const QString& owner);  // a session's id, or a party's
  void RemoveAllOf(const QString& owner);
  qsizetype Waiting() const { return tickets.size(); }

 private:
  struct Ticket {
    QString id;
    QString owner;
    QString partyId;
    QList<UserPresence> people;
    OrderedMap<QString, QString> properties;
    OrderedMap<QString, QString> required;
    int players = 0;

    bool Fits(const Ticket& other) const;
    bool Shares(const Ticket& other) const;  // a player with it
  };
  using Table = QList<Ticket>;

  Table TableAround(const Ticket& ticket) const;
  void Match(const Ticket& ticket, bool withBots);
  void Announce(const Table& table, int bots);

  RealtimeHub& hub;
  Matches& matches;
  QList<Ticket> tickets;  // the oldest first
};

}  // namespace server
