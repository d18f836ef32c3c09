#pragma once

#include "engine/MatchEnums.h"
#include "match/start/MatchBanner.h"
#include "platform/Rows.h"

// The start of every match: the players' banners slide in over the dark, stay a while, slide out, and the
// match begins. Though named like one, it is no popup of the coordinator's: the match panel holds it.
class Popup_StartGame : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of a match panel")

 public:
  VIEW(bool, shown){false};
  VIEW(double, backgroundAlpha){1};
  VIEW_OBJECT(MatchBanner, self);
  VIEW_ROWS(MatchBanner, opponents);

  void Setup(PlayerGameID selfId, const OrderedMap<PlayerGameID, UserSmallData>& players,
             std::function<void()> onFinished);
  static double GetRevealDuration(int opponentCount);

 private:
  void Enter();
  void Leave();
  void Finish();

  std::function<void()> onFinished;
};
