#pragma once

#include "screens/account/EmailPopup.h"

// Links an e-mail address to a guest's account, for whichever currency that brings.
class Popup_EmailRegister : public EmailLinkPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  Popup_EmailRegister();
  void Setup();
};
