#pragma once

#include "screens/home/buttons/HomeButton.h"

// A gem for watching an advert.
class AdGemButton : public HomeButton {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the home screen")

 public:
  VIEW(bool, ready){false};

  void Setup() override;
  void Click() override;

 private:
  void SetupAdTimer();
};
