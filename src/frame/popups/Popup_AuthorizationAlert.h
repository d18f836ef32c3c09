#pragma once

#include "frame/AloudPopup.h"
#include "frame/Countdown.h"

// Tells a player that the account was warned or is banned. It counts a ban down and then begins anew, and
// lets in whose ban is over.
class Popup_AuthorizationAlert : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  enum Kind { Warning, Banned, BanFinished };
  Q_ENUM(Kind)

  VIEW(int, kind){Warning};
  VIEW(QString, messageTitle);
  VIEW(QString, timerText);
  VIEW(QString, buttonText);

  struct Ban {
    QDateTime end;
    bool over = false;  // a new sign-in would be accepted
  };
  void Setup(const std::optional<Ban>& ban);  // none: a warning

  Q_INVOKABLE void Button();

 private:
  Countdown countdown{timerText};
};
