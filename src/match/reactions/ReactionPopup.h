#pragma once

#include "match/BoardPlayerPlaceId.h"
#include "match/ScaledItem.h"

// What a player says, beside the avatar for a short while. Its background is drawn for the lower left.
class ReactionPopup : public ScaledItem {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("made when a reaction comes")

 public:
  VIEW(int, place){0};
  VIEW(bool, mirroredX){false};
  VIEW(bool, mirroredY){false};

  void Show(BoardPlayerPlaceId placeId, std::function<void()> onGone);
};
