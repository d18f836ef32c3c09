#pragma once

#include <functional>

#include "frame/AloudPopup.h"

// The message box of the whole client: a title and a message, and as asked for an OK button, a close button,
// or an end of its own after some seconds.
class Popup_Message : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  VIEW(QString, title);
  VIEW(QString, message);
  VIEW(bool, hasClose){false};
  VIEW(bool, hasOk){false};

  void Setup(double destroyTime, const QString& title, const QString& message);
  void Setup(double destroyTime, const QString& title, const QString& message,
             std::function<void(Popup_Message*)> action);
  void Setup(const QString& title, const QString& message);
  void Setup(const QString& title, const QString& message, std::function<void()> okButton, bool hasClose);

  Q_INVOKABLE void OkButtonClick();
  void OnEscapeButton() override {}

 private:
  void SetupGeneral(const QString& title, const QString& message);

  std::function<void()> okButton;
};
