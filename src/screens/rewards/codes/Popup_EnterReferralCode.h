#pragma once

#include <optional>

#include "screens/rewards/codes/RewardCodePopup.h"

// Takes the code of the friend who invited the player: that friend's number.
class Popup_EnterReferralCode : public RewardCodePopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  VIEW(QString, referralCodeInputText);

  Popup_EnterReferralCode() { isAloud = false; }

 protected:
  const char* InputError() const override;
  QCoro::Task<> Redeem(Load) override;

 private:
  std::optional<int> Number() const;
};
