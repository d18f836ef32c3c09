#pragma once

#include "frame/AloudPopup.h"

// The publisher's terms, with its privacy policy. Where they must be accepted, the back key does nothing.
class Popup_MopselTOS : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  VIEW(bool, mustAccept){false};

  void Setup(std::function<void()> accepted = {});
  Q_INVOKABLE void Ok();
  Q_INVOKABLE void PrivacyPolicy();
  void OnEscapeButton() override;

 private:
  std::function<void()> accepted;
};
