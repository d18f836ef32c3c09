#pragma once

#include <QUrl>

#include "match/reactions/ReactionPopup.h"

class StickerPopup : public ReactionPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("made when a sticker comes")

 public:
  VIEW(QUrl, stickerImage);
  VIEW(bool, isAnimated){false};  // it moves as long as it is shown
};
