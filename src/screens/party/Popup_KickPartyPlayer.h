#pragma once

#include <functional>

#include "frame/AloudPopup.h"

// Asks before a player is removed from the lobby.
class Popup_KickPartyPlayer : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  void Setup(std::function<void()> kickAction);
  Q_INVOKABLE void YesButton();
  Q_INVOKABLE void NoButton();

 private:
  std::function<void()> kickAction;
};
