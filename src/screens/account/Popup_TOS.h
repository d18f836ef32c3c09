#pragma once

#include "frame/AloudPopup.h"

// The terms of service: to be accepted by a new player, or only to be read.
class Popup_TOS : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  enum TOS_State { Optional = 0, NotOptional = 1 };

  VIEW(bool, mustAccept){false};

  void Setup(TOS_State state, std::function<void()> accepted = {});
  Q_INVOKABLE void ViewMore();
  Q_INVOKABLE void Ok();
  void OnEscapeButton() override {}

  static void Accept();  // and remember it

 private:
  std::function<void()> accepted;
};
