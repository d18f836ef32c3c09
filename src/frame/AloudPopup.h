#pragma once

#include "frame/Popup.h"

// A popup that is heard when it closes. Most are; the back key takes it away without a sound.
class AloudPopup : public Popup {
  Q_OBJECT
  QML_ANONYMOUS

 public:
  void Close() override;
};
