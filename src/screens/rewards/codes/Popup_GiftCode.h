#pragma once

#include "screens/rewards/codes/RewardCodePopup.h"

// A code that brings a gift.
class Popup_GiftCode : public RewardCodePopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  VIEW(QString, giftCodeInputText);

 protected:
  const char* InputError() const override;
  QCoro::Task<> Redeem(Load) override;
};
