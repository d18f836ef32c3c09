#include "screens/rewards/codes/Popup_EnterReferralCode.h"

#include "backend/requests/Codes.h"
#include "backend/requests/Profile.h"
#include "frame/ClientCoordinator.h"
#include "frame/look/FriendStatusPresenter.h"
#include "model/AccountManager.h"
#include "platform/Guarded.h"
#include "services/analytics/BIManager.h"
#include "services/audio/AudioManager.h"
#include "services/texts/DrawnText.h"
#include "services/texts/UtilityService.h"

// The friend reads his code in the digits of his own language.
std::optional<int> Popup_EnterReferralCode::Number() const {
  bool isNumber = false;
  const int number = DrawnText::WithLatinDigits(referralCodeInputText).toInt(&isNumber);
  return isNumber ? std::optional(number) : std::nullopt;
}

const char* Popup_EnterReferralCode::InputError() const {
  if (referralCodeInputText.value().isEmpty()) return "incorrect_referral_id";
  return Number() ? nullptr : "referral_number_error";
}

static const char* RefusalOf(int status) {
  switch (status) {
    case 400:
    case 403:
      return "code_already_used";
    case 404:
      return "incorrect_referral_id";
    default:
      return nullptr;
  }
}

static QCoro::Task<> Befriend(QString inviter) {
  const bool isSent = co_await FriendStatusPresenter::AskForFriendship(inviter);
  if (isSent) Coordinator().CreateToastMsg(Texts()->GetGeneralLocalizedString("your_friend_request"));
}

// Whatever it is, the reward counts as coins there.
static void Report(const QList<BasicReward>& rewards) {
  const auto analytics = Analytics();
  if (!rewards.isEmpty())
    analytics->GameAnalyticsResource(true, CurrencyType::Coin, rewards.first().bundleReward.amount,
                                     "ReferredReward", true);
  analytics->GameAnalyticsDesign("Referral", "ReferredSubmit", QString::number(Account()->userModel->level));
}

QCoro::Task<> Popup_EnterReferralCode::Redeem(Load) {
  const QPointer self(this);
  const Action accepted = onButtonOKClick;
  const QString number = QString::number(Number().value_or(0));
  const auto profile = co_await Ask(std::make_shared<GetOtherProfileRequest>(number));
  if (!profile) {
    if (self) Refuse("enter_desired_referral");
    co_return;
  }
  if (accepted) accepted();
  const auto* inviter = dynamic_cast<const OtherPlayerProfileResponse*>(profile.record.get());
  if (!inviter) co_return;  // it is the player's own number
  const auto answer = co_await Ask(std::make_shared<ReferralCodeUseRequest>(inviter->username));
  if (!answer) {
    const char* refusal = RefusalOf(answer.status);
    if (self && refusal) Refuse(refusal);
    co_return;
  }
  co_await Launch("a friend request to the inviter", Befriend(number));
  Report(answer->rewards);
  Coordinator().UpdateProfileData();
  ShowRewards(self, answer->rewards);
}

void Popup_EnterReferralCode::Close() {
  if (!IsOpen()) return;
  IsCloseCalled = true;
  AudioManager::Instance().Play("BUTTON");
  Popup::Close();  // NOLINT(bugprone-parent-virtual-call): without the sound of other popups
}
