#pragma once

#include <QtQml/qqmlregistration.h>

#include <QObject>

#include "platform/ViewValue.h"

// The chest itself: how it moves, is heard, and tells how many cards are still in it.
class ChestItems : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of a popup")

 public:
  // What its movements are called. With a single reward they are others.
  struct Triggers {
    const char *spawn, *spawnForOne, *open, *openForOne;
  };
  explicit ChestItems(const Triggers& triggers) : triggers(triggers) {}

  VIEW(QString, trigger);  // the last movement
  VIEW(bool, opened){false};
  VIEW(bool, cardLabel){false};
  VIEW(QString, countRewardText);

  void AnimatoinSpawnChest(int rewards);
  void AnimationChest();  // it opens for a card
  void CountRewardChest(int left);
  void HiddenCard() { cardLabel = false; }

 private:
  const Triggers triggers;
  bool oneReward = false;
};
