#pragma once

#include "screens/home/buttons/HomeButton.h"

// Inviting friends.
class ReferralButton : public HomeButton {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the home screen")

 public:
  void Setup() override;
  void Click() override;
};
