#pragma once

#include "frame/Popup.h"

// A popup of which only the button is heard when the player closes it.
class ClickPopup : public Popup {
  Q_OBJECT
  QML_ANONYMOUS

 public:
  void Close() override;

 protected:
  bool isAloud = false;  // then its own sound is heard, too
};
