/*
 * Stands in for the screen side of an online match: each request is written to the inherited
 * journal, and the callback that would carry the player's answer is kept in a field. A test later
 * calls roll, move or reroll to answer. Where a commandFinish comes along, it is called at once,
 * so only the answer is left waiting.
 */
#pragma once

#include "engine/JournalView.h"
#include "engine/MatchServices.h"

// The panel of an online match, at seat 2. Its player answers when the test does.
class OnlinePanel : public QObject, public JournalView, public IOnlineMatchPanel {
 public:
  Action turnShown;  // the test calls it when showsTurns is off
  bool showsTurns = true;
  Action roll;
  MoveAction move;
  AnswerAction reroll;
  QList<PlayerGameID> opponents;
  int rerollNumber = 0;

  void SelectPlayerTurn(PlayerGameID player, Action done) override {
    // With showsTurns off, done is kept instead of run, so a test can look at the match while the
    // turn is still being shown.
    JournalView::SelectPlayerTurn(player, [this, done] { showsTurns ? done() : void(turnShown = done); });
  }
  void WaitForRollDice(PlayerGameID, bool, Action commandFinish, Action answer) override {
    journal.emplace_back("roll?");
    // The answer is stored before commandFinish runs, so whatever that call sets off already finds
    // the new callback in place.
    roll = answer;
    commandFinish();
  }
  void WaitForPlayerMove(PlayerGameID, const MoveOptions&, Action commandFinish, MoveAction answer,
                         bool) override {
    journal.emplace_back("move?");
    move = answer;
    commandFinish();
  }
  void OnRerollOption(PlayerGameID, bool, AnswerAction answer) override {
    journal.emplace_back("re-roll?");
    reroll = answer;
  }
  void RemoveLastDiceValueFromDiceCache(PlayerGameID) override { journal.emplace_back("last roll goes"); }
  void FinishGame(PlayerGameID winner, const QList<MatchPlayer>& others, bool canceled, int number) override {
    JournalView::FinishGame(winner, others, canceled, number);
    // The list is added to and not emptied, so a second FinishGame would append to the first
    // result.
    for (const MatchPlayer& player : others) opponents += PlayerGameID(player.GameID);
    rerollNumber = number;
  }

  PlayerGameID SelfID() const override { return PlayerGameID::Player_Two; }
  void ProcessInputState(DoneActionType, PlayerGameID) override { journal.emplace_back("time is up"); }
  void CloseTooltip() override { journal.emplace_back("chooser closes"); }
  BundleCost GetPlayerRerollCost() const override { return {}; }
};
