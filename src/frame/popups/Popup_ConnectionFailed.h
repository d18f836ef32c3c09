#pragma once

#include "frame/AloudPopup.h"

// Says that a connection failed, and leads back online or to offline play; or, for a party, to another try.
class Popup_ConnectionFailed : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  VIEW(QString, titleText);
  VIEW(QString, messageText);  // none: there is no internet
  VIEW(QString, offlineButtonText);

  void Setup();
  void SetupHandleNakama(const QString& message);
  void SetupHandleParty(const QString& message, std::function<void()> action);

  Q_INVOKABLE void ConnectButton();
  Q_INVOKABLE void OfflineButton();
  void OnEscapeButton() override {}

 private:
  void Show(const char* title, const QString& message);

  std::function<void()> retry;  // a party's
};
