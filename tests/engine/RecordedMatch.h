/*
 * Records what would go to the match server: requests become lines of text in sent, in call order,
 * and no reply follows by itself. The state handed out by CurrentMatchState is filled by the
 * constructor and replaced as a whole by OnMatchStart and OnRejoinResponse, so a test can steer it
 * from outside.
 */
#pragma once

#include "engine/MatchServices.h"

// A match on a server that isn't there, of four players who came in the order 2, 0, 3, 1. The own user is
// "u2".
class RecordedMatch : public IService, public IOnlineMatch {
 public:
  std::vector<std::string> sent;
  QStringList sounds;
  QString lastMatchId = "match";
  GameState state;
  bool awaitsRejoin = false;

  RecordedMatch() {
    for (const int seat : {2, 0, 3, 1}) Add(seat);
  }

  void SendRollRequest(PlayerGameID seat) override { Write("%1 rolls", seat); }
  void SendMoveRequest(PlayerGameID seat, int pieceId, int diceValue) override {
    Write("%1 moves %2 by %3", seat, pieceId, diceValue);
  }
  void SendReRollRequest(PlayerGameID seat, const IOnlineMatchPanel&) override { Write("%1 re-rolls", seat); }
  void SetLastMatchId(const QString& matchId) override { lastMatchId = matchId; }
  const GameState& CurrentMatchState() const override { return state; }
  QString OwnUserId() const override { return "u2"; }

  void OnMatchStart(const GameState& started) override { state = started; }
  bool IsWaitingForRejoinData() const override { return awaitsRejoin; }
  void OnRejoinResponse(const GameState& rejoined) override { state = rejoined; }
  void PlaySound(const QString& name) override { sounds += name; }

 private:
  void Add(int seat) {
    MatchPlayer player;
    player.GameID = seat;
    player.UserID = QStringLiteral("u%1").arg(seat);
    state.PlayerByGameID[seat] = state.PlayerByUserID[player.UserID] = player;
  }
  template <class... Values>
  void Write(const char* pattern, Values... values) {
    // Each arg call fills the lowest marker that is left, so the values go in the order they are
    // passed: seat 2, piece 1 and dice 6 give "2 moves 1 by 6".
    QString line = QString::fromLatin1(pattern);
    ((line = line.arg(int(values))), ...);
    sent.push_back(line.toStdString());
  }
};
