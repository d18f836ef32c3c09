#pragma once

#include "match/reactions/ReactionPopup.h"

// A phrase in its speech bubble.
class ChatPopup : public ReactionPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("made when a phrase comes")

 public:
  VIEW(QString, chatText);
};
