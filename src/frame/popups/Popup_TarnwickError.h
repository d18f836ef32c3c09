#pragma once

#include "frame/AloudPopup.h"
#include "frame/TarnwickError.h"

// Tells the player what failed, and leads back online, to offline play, or to the support.
class Popup_TarnwickError : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  VIEW(QString, titleText);
  VIEW(QString, messageText);
  VIEW(QString, codeText);
  VIEW(QUrl, icon);
  VIEW(QString, btnOneText);
  VIEW(QString, btnTwoText);
  VIEW(bool, hasSupport){false};

  void Setup(const TarnwickError& error);

  Q_INVOKABLE void ButtonOne();
  Q_INVOKABLE void ButtonTwo();
  Q_INVOKABLE void SupportButton();
  void OnTryOnlineButton();
  void OnOfflineButton();
  void OnEscapeButton() override {}

 private:
  TarnwickError error{TarnwickErrorType::Null};
};
