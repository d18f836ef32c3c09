#pragma once

#include <QCoro/QCoroTask>
#include <QPointer>

#include "frame/AloudPopup.h"

// The gift for a player who has come back after an absence.
class Popup_WelcomeBack : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  static void OpenIfDue();
  void Setup();
  Q_INVOKABLE void OnClaimButton();

 private:
  static QCoro::Task<> Claim();

  static inline QPointer<Popup_WelcomeBack> latest;
};
