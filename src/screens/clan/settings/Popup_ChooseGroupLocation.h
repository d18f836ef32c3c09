#pragma once

#include "screens/clan/settings/ClanChooser.h"

// Offers the places that a clan can call its home.
class Popup_ChooseGroupLocation : public ClanChooser {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  void Setup(Done doneAction);
};
