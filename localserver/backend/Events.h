#pragma once

#include "localserver/backend/Routes.h"

namespace server {

// The tournament: it is announced, runs, and ends with winners, over and over.
class Events {
 public:
  enum class State { Upcoming = 0, Active = 1, Finished = 2 };

  Events(Routes& routes, Accounts& accounts, const QString& address);

  bool areHeld = false;
  std::optional<State> held;  // where it stays, for tests

  State Now() const;
  bool IsActive() const { return areHeld && Now() == State::Active; }
  void Score(PlayerAccount& player, bool won, int partySize) const;  // for a match, while it runs

  static constexpr int pointsOfWinner = 10, pointsOfLoser = 2;
  static constexpr const char* board = "scoreboard_event_lanterns";

 private:
  int Number() const;      // of the present tournament
  qint64 StartOf() const;  // Unix seconds
  JsonNode Written() const;
  JsonNode Results(const PlayerAccount& player) const;
  void Join(PlayerAccount& player, int id) const;

  Accounts& accounts;
  const QString& address;
  const qint64 first;  // when the first one was announced
};

}  // namespace server
