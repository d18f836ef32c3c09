#pragma once

#include "frame/ClickPopup.h"
#include "screens/clan/settings/ClanSearch.h"

// Clans to look into, from anywhere in the game.
class Popup_SearchGroup : public ClickPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  VIEW_OBJECT(ClanSearch, search);

  void Setup() {
    InitCanvas();
    PlayPopupAnimation();
    search.GetRandomGroups();
  }
};
