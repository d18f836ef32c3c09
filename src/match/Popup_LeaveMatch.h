#pragma once

#include <functional>

#include "engine/MatchEnums.h"
#include "frame/AloudPopup.h"

// Asks before a running match is left. Leaving an online match gives it up.
class Popup_LeaveMatch : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  VIEW(bool, online){false};

  void Setup(GamePlatform platform, Arena_Type arena, std::function<void()> leaveAction);
  Q_INVOKABLE void LeaveButton();
  Q_INVOKABLE void ContinueButton();

 private:
  void Surrender();
  static void Leave(Popup_LeaveMatch* popup, const std::function<void()>& action);

  GamePlatform platform = GamePlatform::None;
  Arena_Type arena_Type = Arena_Type::Arena_Tehran;
  std::function<void()> leaveAction;
  QString matchID;
  QString uuID;
  bool leaving = false;
};
