#pragma once

#include <optional>

#include "screens/rewards/codes/RewardCodePopup.h"

// Who invited the player? His friend's code, which is the friend's number.
class Popup_EnterReferralCode : public RewardCodePopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  VIEW(QString, referralCodeInputText);

  void Close() override;

 protected:
  const char* InputError() const override;
  QCoro::Task<> Redeem(Load) override;

 private:
  std::optional<int> Number() const;
};
