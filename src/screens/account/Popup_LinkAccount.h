#pragma once

#include "screens/account/Popup_EmailLogin.h"
#include "screens/account/Popup_PhoneNumberLink.h"
#include "screens/account/Popup_PhoneNumberLogin.h"
#include "screens/account/Popup_SuggestEmail.h"

// Two ways to an account that can't be lost, or back into one. What follows a choice is part of this popup
// and closes with it.
class Popup_LinkAccount : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  VIEW(QString, titleText);
  VIEW(QString, quidText);
  VIEW(QString, linkPhoneText);
  VIEW(QString, linkEmailText);
  VIEW(bool, phoneEnabled){true};
  VIEW(bool, emailEnabled){true};
  VIEW(Popup*, followUp){nullptr};  // in place of the choice

  Popup_LinkAccount();
  void Setup(bool linkMode);  // or sign in to another account

  Q_INVOKABLE void PhoneButton();
  Q_INVOKABLE void EmailButton();
  bool NeedsRealtime() const override { return false; }

 private:
  template <class T>
  void Choose(bool isAvailable, T& popup);

  bool linkMode = true;
  Popup_PhoneNumberLink linkPhoneNumberPopup;
  Popup_SuggestEmail linkEmailPopup;
  Popup_PhoneNumberLogin phoneNumberLoginPopup;
  Popup_EmailLogin emailLoginPopup;
};
