#pragma once

#include "screens/account/EmailPopup.h"

// Links an e-mail address to the account, which brings coins.
class Popup_SuggestEmail : public EmailLinkPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the choice of account")

 public:
  Popup_SuggestEmail();
  void Setup();
};
