#pragma once

#include "frame/look/ItemLook.h"
#include "platform/Rows.h"

// One reward of a pack.
class RollingOfferItem : public ItemLook {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of a pack")

 public:
  VIEW(QString, amount);

  void SetupReward(const BundleReward& reward);
};

// One pack of a chain. The popup moves it up, opens its lock, and lets it be taken.
class RollingOfferPack : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the offer")

 public:
  VIEW(QString, price);
  VIEW(bool, purchasable){false};
  VIEW(bool, crcSticker){false};  // points of the tournament come with it
  VIEW_ROWS(RollingOfferItem, instantiatedRewards);
  VIEW(int, slot){0};  // its place in the chain
  VIEW(bool, lockObject){true};
  VIEW(bool, takeable){false};
  VIEW(bool, busy){false};      // it is being claimed or bought
  VIEW(bool, accepted){false};  // its rewards fly to the player
  VIEW(bool, leaving){false};   // and it shrinks away

  void Setup(const RollingOfferPackData& itemData, const RollingOfferData& offerData);

 signals:
  void refused();  // it was tapped, and can't be taken yet
};
