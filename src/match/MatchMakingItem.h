#pragma once

#include "frame/look/FriendStatusPresenter.h"
#include "frame/look/PlayerView.h"

// One player's place where a match is searched for, and where its result is shown.
class MatchMakingItem : public PlayerView {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the search for a match")

 public:
  enum Place { Start, Out, Idle };  // it comes from the middle, overshoots, and comes to rest
  Q_ENUM(Place)

  VIEW(int, place){Start};
  VIEW(QString, betAmountText);
  VIEW(bool, hasBet){true};
  VIEW(bool, isSearching){true};  // nobody is known to take the place yet
  VIEW(bool, isFakeFound){false};
  VIEW(bool, winnerCrown){false};
  VIEW_OBJECT(FriendStatusPresenter, friendUIStatus);

  void SetForStart() { hasBet = false; }
  void SetForStart(const UserSmallData& player, qint64 betAmount);
  void SetForFound(const UserSmallData& player);
  void SetFakeFound();
  void SetBetToZero() { betAmountText = "0"; }
  void SetCrown();  // outside the home region domestic builds show none
  void ShowPlayer(const UserSmallData& player);
};
