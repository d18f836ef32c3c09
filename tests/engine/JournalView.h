/*
 * Turns a match into lines of text that a test can compare. Each step is written down first and
 * then handed to InstantView, which reports it as done at once; since that may set off the next
 * step, writing later would mix up the order. Rolls and moves can be scripted, and a script that
 * has run out leaves the game waiting at that point.
 */
#pragma once

#include <deque>
#include <optional>

#include "engine/InstantView.h"

// Writes a line for each step, and answers waits from lists, where they are set, until these are empty.
class JournalView : public InstantView {
 public:
  // One line for each step, such as "turn 2", "0 holds 6 6" or "0/1 moves 3 to 13", where 0/1 is
  // piece 1 of seat 0.
  std::vector<std::string> journal;
  // Unset, each wait is answered at once. Set but empty, none is. The view only looks whether a
  // roll is left; whoever supplies the die takes it out.
  std::optional<std::deque<int>> rolls;
  std::optional<std::deque<std::pair<int, int>>> moves;  // piece, roll

  void StartGame(const GameState* state, Action done) override {
    journal.emplace_back("start");
    InstantView::StartGame(state, done);
  }
  void SelectPlayerTurn(PlayerGameID player, Action done) override {
    Write("turn %1", player);
    InstantView::SelectPlayerTurn(player, done);
  }
  void WaitForRollDice(PlayerGameID player, bool threeSix, Action commandFinish, Action roll) override {
    Write("%1 rolls?", player);
    // The command ends but no roll follows, so the game comes to rest here.
    if (rolls && rolls->empty()) return commandFinish();
    InstantView::WaitForRollDice(player, threeSix, commandFinish, roll);
  }
  void RollDiceResult(PlayerGameID player, const QList<int>& values, bool isReroll, Action done) override {
    QStringList texts;
    for (const int value : values) texts += QString::number(value);
    Write("%1 holds %2", player, texts.join(' '));
    InstantView::RollDiceResult(player, values, isReroll, done);
  }
  void WaitForPlayerMove(PlayerGameID player, const MoveOptions& options, Action commandFinish,
                         MoveAction move, bool threeSix) override {
    QStringList texts;  // "0:6 1:6x": piece 0 can use the 6, piece 1 is blocked
    for (const auto& [piece, list] : options)
      for (const PieceMoveData& option : list)
        texts += QStringLiteral("%1:%2%3").arg(piece).arg(option.diceValue).arg(option.usable ? "" : "x");
    Write("%1 moves? %2", player, texts.join(' '));
    if (!moves) return InstantView::WaitForPlayerMove(player, options, commandFinish, move, threeSix);
    commandFinish();
    if (moves->empty()) return;
    // A copy, so it outlives the pop. The pop comes before the move, which may already lead to the
    // next wait. The pair isn't compared with the options, so a test can also ask for a forbidden
    // move.
    const auto [piece, roll] = moves->front();
    moves->pop_front();
    move(piece, roll);
  }
  void PlayerMoveResult(PlayerGameID player, int piece, int amount, int passed, int action,
                        Action done) override {
    Write("%1/%2 moves %3 to %4", player, piece, amount, passed);
    InstantView::PlayerMoveResult(player, piece, amount, passed, action, done);
  }
  void PieceCaptured(PlayerGameID hit, int hitPiece, PlayerGameID hitter, int hitterPiece,
                     Action done) override {
    // The hit piece comes first in the arguments but last in the line: "0/0 captures 1/2" means
    // that seat 0 did it.
    Write("%1/%2 captures %3/%4", hitter, hitterPiece, hit, hitPiece);
    InstantView::PieceCaptured(hit, hitPiece, hitter, hitterPiece, done);
  }
  void FinishGame(PlayerGameID winner, const QList<MatchPlayer>& opponents, bool matchCanceled,
                  int rerollNumber) override {
    Write("%1 wins", winner);
    InstantView::FinishGame(winner, opponents, matchCanceled, rerollNumber);
  }

 private:
  template <class... Values>
  void Write(const char* pattern, const Values&... values) {
    // All values go in with a single call, so a percent sign within one is not taken for a place
    // to fill.
    journal.push_back(QString::fromLatin1(pattern).arg(Text(values)...).toStdString());
  }
  static QString Text(const QString& text) { return text; }
  static QString Text(int number) { return QString::number(number); }
  static QString Text(PlayerGameID seat) { return QString::number(int(seat)); }
};
