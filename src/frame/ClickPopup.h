#pragma once

#include "frame/Popup.h"

// A popup of which only the button is heard when it closes. Others have a sound of their own besides:
// AloudPopup.
class ClickPopup : public Popup {
  Q_OBJECT
  QML_ANONYMOUS

 public:
  void Close() override;
};
