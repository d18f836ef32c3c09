#pragma once

#include "screens/home/buttons/HomeButton.h"

// The way to the free rewards, and how many of them wait.
class PoorPeopleButton : public HomeButton {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the home screen")

 public:
  VIEW(bool, active){false};
  VIEW(int, itemsCount){0};
  VIEW(bool, seenBefore){false};

  void Setup() override;
  void Click() override;

 private:
  void CheckItems();
};
