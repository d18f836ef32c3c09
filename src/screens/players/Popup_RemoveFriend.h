#pragma once

#include <QCoro/QCoroTask>

#include "frame/AloudPopup.h"
#include "frame/Load.h"

// Asks before a friend is removed.
class Popup_RemoveFriend : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  VIEW(bool, loading){false};  // on its way

  void Setup(const QString& velmoraNumericId);
  Q_INVOKABLE void OnYesButton();
  Q_INVOKABLE void OnNoButton() { Close(); }

 private:
  QCoro::Task<> Remove();

  QString velmoraNumericId;
  Loads removal{loading};
};
