#pragma once

#include <QCoro/QCoroTask>

#include "frame/AloudPopup.h"

// The gift for a player who has come back after an absence.
class Popup_WelcomeBack : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  void Setup() { Appear(); }
  Q_INVOKABLE void OnClaimButton();

 private:
  QCoro::Task<> Claim();
};
