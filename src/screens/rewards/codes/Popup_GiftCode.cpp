#include "screens/rewards/codes/Popup_GiftCode.h"

#include "backend/data/DependencyHandler.h"
#include "backend/requests/Codes.h"
#include "frame/ClientCoordinator.h"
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
  const QString code = DrawnText::WithLatinDigits(giftCodeInputText);
  if (onButtonOKClick) onButtonOKClick();
  const auto answer = co_await Ask(std::make_shared<GiftCodeRequest>(code));
  if (!answer) {
    if (self && answer.status == 400) Refuse("code_already_used");
    if (self && answer.status == 404) Refuse("incorrect_gift_id");
    co_return;
  }
  Report(code, answer->rewards);
  Coordinator().UpdateProfileData();
  co_await DependencyHandler::NotifyBoosterClaimed(answer->rewards);
  ShowRewards(self, answer->rewards);
}
