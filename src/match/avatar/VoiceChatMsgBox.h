#pragma once

#include "match/ScaledItem.h"

// Says for two seconds why a button does nothing: voice chat is off, or a vote not unlocked yet.
class VoiceChatMsgBox : public ScaledItem {
  Q_OBJECT
  QML_ANONYMOUS

 public:
  void EnableMsgBox() {
    DisableMsgBox();
    ScaleTo(1, 0.2, QEasingCurve::InOutCubic,
            [this] { Clock().Delay(this, 2, [this] { DisableMsgBox(); }); });
  }
  void DisableMsgBox() {
    Clock().Cancel(this);
    scale = 0;
  }
};
