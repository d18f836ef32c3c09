#pragma once

#include "frame/look/ItemLook.h"

// One reward of a chest, as it lies among the others in the end.
class RewardItemPresenter : public ItemLook {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of a chest")

 public:
  enum Effect { Coins, Gems, Things };
  Q_ENUM(Effect)

  VIEW(QString, amount);
  VIEW(int, effect){Things};  // its colour

  void Setup(const BasicReward& reward) { Show(reward, "x "); }

 protected:
  void Show(const BasicReward& reward, const char* moneySign);
};
