#pragma once

#include "localserver/realtime/MatchMoney.h"
#include "localserver/realtime/QuickVote.h"
#include "localserver/realtime/RealtimeHub.h"
#include "platform/Event.h"

namespace server {

// One online match: who sits at its table, what they tell each other, and how it begins and ends.
class Match : public QObject {
 public:
  Match(const RealtimeHub& hub, Backend& backend, const MatchPace& pace, int arenaId,
        const QList<MatchSeat>& players);

  const QString id;
  Event<> Begun;  // and paid for
  Event<> Finished;
  Event<const MatchSeat&> Won;

  bool HasSeatOf(int account) const;
  bool Admits(const QString& userId);  // whoever sits at the table and hasn't given up
  bool IsPlayedBy(const QString& userId) { return present.contains(userId) && Admits(userId); }
  RealtimeMatch Join(const UserPresence& presence);
  void Leave(const UserPresence& session);
  void Receive(const UserPresence& from, OpCodes opCode, const QString& payload);
  void Cancel();  // the entry is given back

  GameState State() const;  // without the players' cards
  LudoGameModel& Game() { return *game; }

 private:
  MatchSeat* SeatOf(const QString& userId);
  bool AllAreHere() const;
  void Begin();
  void Surrender(MatchSeat& seat);
  void Finish(PlayerRanking ranking);
  void End(OpCodes opCode, const JsonNode& message);
  RerollNumbers BoughtRerolls() const;
  JsonNode StateMessage() const;

  void Push(const QString& userId, OpCodes opCode, const QString& payload,
            const UserPresence* from = nullptr) const;
  void TellAll(OpCodes opCode, const JsonNode& message) const;
  void Relay(const UserPresence& from, OpCodes opCode, const QString& payload) const;

  const RealtimeHub& hub;
  const MatchPace pace;
  const MatchMoney money;
  MatchSeats seats;
  std::map<QString, UserPresence> present;  // by user id
  std::unique_ptr<LudoGameModel> game;
  Referee* referee;  // the game's own
  QuickVote vote;
  bool hasBegun = false;
};

}  // namespace server
