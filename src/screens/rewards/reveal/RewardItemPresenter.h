#pragma once

#include "frame/look/ItemLook.h"

// One reward of a chest, as it lies among the others in the end.
class RewardItemPresenter : public ItemLook {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of a chest")

 public:
  VIEW(QString, amount);
  VIEW(int, effect){2};  // its colour: coins 0, gems 1, all else 2

  void Setup(const BasicReward& reward) { Show(reward, "x "); }

 protected:
  void Show(const BasicReward& reward, const char* moneySign);
};
