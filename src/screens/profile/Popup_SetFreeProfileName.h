#pragma once

#include <QCoro/QCoroTask>

#include "frame/AloudPopup.h"

// Asks a new player for his name.
class Popup_SetFreeProfileName : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  VIEW(QString, profileNameInput);
  VIEW(QString, profileNameInputErrorText);
  VIEW(bool, submitNameButton){true};
  VIEW(bool, closeButton){false};

  static bool HasGuestName();  // the player still bears the one that the server made up

  void Setup(bool hasCloseButton);
  void Close() override;
  void OnEscapeButton() override;
  bool NeedsRealtime() const override { return false; }
  Q_INVOKABLE void SetProfileName();

 private:
  QCoro::Task<> Send(QString name);
};
