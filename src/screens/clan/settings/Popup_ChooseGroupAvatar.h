#pragma once

#include "screens/clan/settings/ClanChooser.h"

// Offers the emblems that a clan can have.
class Popup_ChooseGroupAvatar : public ClanChooser {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  void Setup(Done doneAction);
};
