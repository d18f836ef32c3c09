#pragma once

#include "match/ScaledItem.h"

// Says for two seconds that an opponent's voice chat is off.
class VoiceChatMsgBox : public ScaledItem {
  Q_OBJECT
  QML_ANONYMOUS

 public:
  void EnableMsgBox() {
    DisableMsgBox();
    ScaleTo(1, 0.2, QEasingCurve::InOutCubic,
            [this] { GameClock::Instance().Delay(this, 2, [this] { DisableMsgBox(); }); });
  }
  void DisableMsgBox() {
    GameClock::Instance().Cancel(this);
    scale = 0;
  }
};
