#pragma once

#include <QCoro/QCoroTask>

#include "frame/AloudPopup.h"

// The friends of the house have kept a gift for whoever was away.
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
