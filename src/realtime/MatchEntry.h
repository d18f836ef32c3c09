#pragma once

#include "realtime/Turns.h"
#include "realtime/party/Parties.h"

// The way into an online match, and out of it. It holds the one ticket or match that the player has at the
// server: the next one begins when this one is given up. Whatever the server answers or announces late counts
// for its own ticket or match only.
class MatchEntry {
 public:
  std::optional<RealtimeMatch> currentMatch;  // the one joined last, with all players that the server named
  QString CurrentMatchId() const { return currentMatch ? currentMatch->MatchId : QString(); }

  // Asks the "matchmaker" or the "party_matchmaker" for players, in place of an earlier search, unless that
  // one is on its way into a match.
  QCoro::Task<> Search(QString kind, JsonObject wanted);
  QCoro::Task<bool> Follow(MatchmakerMatched matched);  // whether it led into a match
  QCoro::Task<> Withdraw();                             // from the search, and from what it found

  // Joins by {"match_id": ...} or {"token": ...}; answers whether that is still wanted. The match's commands
  // gather in a queue of their own until its panel is ready; its other messages wait until whoever awaits
  // this has told of the match.
  QCoro::Task<bool> JoinMatch(JsonObject match);
  void Surrender(const QString& matchId);
  // A match that hasn't begun yet, nor been called off.
  bool HasFound() const { return stage == Stage::Found && CurrentMatchId() == GetLastMatchId(); }
  // One that doesn't begin within these seconds holds nobody any longer.
  static constexpr double startPatience = 15;
  bool IsAboutToBegin() const { return HasFound() && Clock().Uptime() - foundAt < startPatience; }

  // The match that a new connection leads back into
  QString GetLastMatchId() const;
  void SetLastMatchId(const QString& matchId);
  void SetLastMatchPartyState(int state);
  void SetLastMatchPlayerId(int playerId);
  void ForgetMatch(const QString& matchId);  // if it is that one

 protected:
  MatchEntry(NakamaConnection& connection, Parties& parties);
  ~MatchEntry() = default;
  virtual void OnMessage(const RealtimeState& state) = 0;  // of the match that the player is in
  void OnBegun() { stage = Stage::Begun; }

  NakamaConnection& connection;
  QObject life;  // of the delayed calls

 private:
  struct Ticket {
    QString kind;
    QString partyId;  // whose it is, if a party's
    QString id;       // empty until the server has named it
    int wish = 0;
  };
  enum class Stage { None, Found, Begun };

  QCoro::Task<> RemoveTicket();
  bool IsAwaited(const QString& ticket) const;
  void OnPartyTicket(const PartyTicket& drawn);
  void OnReceivedMatchState(const RealtimeState& state);
  void DeliverEarlyMessages();
  void OnClosed();

  Parties& parties;
  std::optional<Ticket> currentMatchmakingTicket;
  QString matchedTicket;       // gone at the server, while its announcement is on the way
  Stage stage = Stage::None;   // of the current match
  double foundAt = 0;          // in the game's uptime
  bool isBeingJoined = false;  // by whoever hasn't told of it yet
  QList<RealtimeState> earlyMessages;
  Turns turns;

  // What the player wants is numbered: only the latest wish counts, and none up to the one that gave up.
  int lastWish = 0;
  int givenUp = 0;
  int entering = 0;  // the wish that is on its way into a match
};
