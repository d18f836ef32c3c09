#pragma once

#include "frame/ClickPopup.h"

// A popup that is heard when it closes. Most are; the back key takes it away without a sound.
class AloudPopup : public ClickPopup {
  Q_OBJECT
  QML_ANONYMOUS

 protected:
  AloudPopup() { isAloud = true; }
};
