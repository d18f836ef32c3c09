/*
 * Holds the state that the result screen displays and the steps that fill it over time. One of the
 * two Setup overloads starts it; the private methods then run from the clock, and the views change
 * as they go.
 */
#pragma once

#include "frame/Popup.h"
#include "match/MatchMakingItem.h"
#include "match/result/BoosterEffect.h"
#include "match/result/OnlineMatchResult.h"
#include "model/ArenaItemData.h"
#include "platform/Rows.h"

// Ends every match: who won, what an online match brings, and the way home.
class Popup_MatchResult : public Popup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  enum Ending { YouWin, OpponentWins, MatchCanceled };
  Q_ENUM(Ending)

  VIEW(Ending, ending){YouWin};
  VIEW(bool, online){false};
  VIEW(QString, selfName);
  VIEW(QUrl, selfAvatar);
  VIEW(QUrl, selfFrame);
  VIEW(bool, resultShown){false};  // the ending makes room for the players and the rewards
  VIEW(bool, closeButtonShown){false};
  VIEW_ROWS(MatchMakingItem, opponents);
  VIEW_ROWS(RewardItem, rewards);
  VIEW_ROWS(BoosterEffect, boosters);

  void Setup(bool playerWin);  // offline
  void Setup(const OnlineMatchResult& result);

  void Close() override;
  // Deliberately does nothing, so the escape button can't skip the sequence; the way out is Close.
  void OnEscapeButton() override {}

 private:
  using Boosters = OrderedMap<BoosterType, Booster>;

  void Begin(Ending how);
  void SetUpMatchResult(const OnlineMatchResult& result, const Boosters& active);
  void ShowOpponents(const OnlineMatchResult& result);
  void ShowRewards(const ArenaItemData& arena, const Boosters& active);
  void MovePlayersAndRrewardsUp(const Boosters& active);
  void SpawnBoosters(const Boosters& active);
  void PlayNextBooster();
  void ShowCloseButton(double delay);

  // Points into the opponents' rows and owns nothing. It stays null if this player won, the match
  // was canceled or no opponent has the winner's seat.
  MatchMakingItem* winner = nullptr;  // an opponent
  bool levelUp = false;
};
