#pragma once

#include <QColor>
#include <QUrl>

#include "match/avatar/CountdownButton.h"
#include "match/avatar/VoiceChatMsgBox.h"

// What is seen of the player at one place of the board.
class AvatarData : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("one for each place, made by the avatar presenter")

 public:
  using QObject::QObject;

  bool isOpponentData = true;

  VIEW(bool, shown){true};  // a place without a player is empty
  VIEW(int, seat){0};       // gives the colour
  VIEW(int, level){0};
  VIEW(QString, playerTxt);
  VIEW(QColor, playerTxtColor);
  VIEW(QUrl, avatarImage);
  VIEW(QUrl, frameImage);
  VIEW_OBJECT(ScaledItem, avatar_TS){1.0};
  VIEW_OBJECT(CountdownButton, avatarBtn);  // the turn timer

  VIEW(bool, inspectBtn){false};  // opens the player's profile
  VIEW(bool, micMuteBtn){false};
  VIEW(bool, micMute){false};
  VIEW(bool, micOff){false};  // what the button shows: muted, or no voice chat
  VIEW(bool, speaking){false};
  VIEW_OBJECT(VoiceChatMsgBox, voiceChatMsgBox);

  VIEW(bool, realtimeGiftGO){false};  // gifts can be sent
  VIEW(QUrl, realtimeGiftImage);      // the last gift that came
  VIEW_OBJECT(ScaledItem, realtimeGiftScale){1.0};

  GameClock::Id nameFade = 0;
};
