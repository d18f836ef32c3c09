#pragma once

#include "backend/session/Spending.h"
#include "screens/account/OtpPopup.h"

struct BundleReward;

// Links a phone number to the account, which brings a reward.
class Popup_PhoneNumberLink : public OtpPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  Popup_PhoneNumberLink();
  void Setup();

  static QCoro::Task<Settled> Link(QString number, QString code);
  static QCoro::Task<> ClaimOwedGift();  // where a linked phone hasn't brought its reward yet

 protected:
  std::shared_ptr<PlainPostRequest> CodeRequest(bool again) const override;
  QCoro::Task<std::optional<int>> Check() override;

 private:
  void ConfigureRewardPreview(const BundleReward& reward);
};
