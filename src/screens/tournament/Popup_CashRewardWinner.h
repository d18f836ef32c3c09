#pragma once

#include "screens/account/OtpPopup.h"

// One of the winners leaves a phone number and proves it, so that the prize finds its way.
class Popup_CashRewardWinner : public OtpPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  Popup_CashRewardWinner();

  VIEW(QUrl, banner);
  VIEW(bool, confirmed){false};  // nothing is left to be asked

  void Setup();

 protected:
  std::shared_ptr<PlainPostRequest> CodeRequest(bool again) const override;
  QCoro::Task<std::optional<int>> Check() override;
};
