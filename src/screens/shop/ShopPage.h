#pragma once

#include "frame/Page.h"

// The little bazaar: a stall of coins and a stall of gems, each under its cloth.
class ShopPage : public Page {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the home screen")

 public:
  void OnShown() override {}
};
