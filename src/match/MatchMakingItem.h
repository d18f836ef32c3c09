#pragma once

#include <QtQml/qqmlregistration.h>

#include <QUrl>

#include "model/UserSmallData.h"
#include "platform/ViewValue.h"

// One player's place where a match is searched for, and where its result is shown.
class MatchMakingItem : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the search for a match")

 public:
  enum Place { Start, Out, Idle };  // it comes from the middle, overshoots, and comes to rest
  Q_ENUM(Place)

  VIEW(int, place){Start};
  VIEW(QString, nameText);
  VIEW(QString, betAmountText);
  VIEW(QUrl, avatarImage);
  VIEW(QUrl, frameImage);
  VIEW(int, level){0};
  VIEW(bool, hasBet){true};
  VIEW(bool, isSearching){true};  // nobody is known to take the place yet
  VIEW(bool, isFakeFound){false};
  VIEW(bool, winnerCrown){false};

  void SetForStart() { hasBet = false; }
  void SetForStart(const UserSmallData& player, qint64 betAmount);
  void SetForFound(const UserSmallData& player);
  void SetFakeFound();
  void SetBetToZero() { betAmountText = "0"; }
  void SetCrown();  // outside the home region domestic builds show none
  void ShowPlayer(const UserSmallData& player);
};
