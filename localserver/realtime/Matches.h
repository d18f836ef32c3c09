#pragma once

#include "localserver/realtime/Bots.h"
#include "localserver/realtime/Match.h"

namespace server {

// The running matches, and the way to them.
class Matches : public QObject {
 public:
  Matches(RealtimeHub& hub, Users& users, Backend& backend);

  MatchPace pace;  // of the matches to come
  Bots bots;
  Event<const MatchSeat&> Won;

  // Makes a match for those who play together.
  Match& Create(int arenaId, const QList<MatchSeat>& players);
  MatchSeat Player(const QString& userId, const JsonNode& card, int partySize) const;  // or bot
  UserSmallData CardOf(const QString& userId) const;  // as the player published it
  Match* Find(const QString& id) const;
  bool IsIn(const QString& id, int account) const;  // `id` as the backend has it, without its server
  const std::map<QString, std::unique_ptr<Match>>& Running() const { return matches; }

 private:
  Match& Admitting(const QString& id, const QString& userId) const;
  JsonNode CreateForParty(const QString& userId, const JsonNode& payload);

  RealtimeHub& hub;
  Users& users;
  Backend& backend;
  std::map<QString, std::unique_ptr<Match>> matches;  // by id
};

}  // namespace server
