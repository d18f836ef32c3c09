/*
 * Redeems a typed gift code. The only check made here beforehand is that the text isn't empty;
 * whether the code is valid is left to the claim. Each reward read from the answer is reported to
 * analytics before it is handed on.
 */
#include "screens/rewards/codes/Popup_GiftCode.h"

#include "backend/requests/Codes.h"
#include "frame/purchases/Gifts.h"
#include "services/analytics/BIManager.h"
#include "services/texts/DrawnText.h"

const char* Popup_GiftCode::InputError() const {
  return giftCodeInputText.value().isEmpty() ? "enter_desired_giftcode" : nullptr;
}

static void Report(const QString& code, const QList<BasicReward>& rewards) {
  const auto analytics = Analytics();
  for (const BasicReward& reward : rewards) {
    const auto& [currency, amount] = reward.bundleReward;
    analytics->GameAnalyticsResource(true, currency, amount, "GiftCode", true);
  }
  analytics->GameAnalyticsDesign("GiftCode", "CodeEntered", code);
}

QCoro::Task<> Popup_GiftCode::Redeem(Load) {
  const QPointer self(this);
  // Digits of other scripts become Latin ones before the code is sent, named and reported.
  const QString code = DrawnText::WithLatinDigits(giftCodeInputText);
  if (onButtonOKClick) onButtonOKClick();
  // Holds the code by value, because it may run after the popup is gone; for the same reason
  // Finish below asks for self first.
  const auto read = [code](const auto& answer) {
    Report(code, answer.record->rewards);
    return answer.record->rewards;
  };
  const Settled gift = co_await Gifts::Claim("gift code " + code, std::make_shared<GiftCodeRequest>(code),
                                             Gifts::HasGained(), read);
  if (self) Finish(gift, "incorrect_gift_id");
}
