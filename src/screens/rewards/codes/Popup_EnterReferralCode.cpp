/*
 * Redeems the number of the friend who invited the player. InputError judges the typed text, and
 * Redeem then looks the number up as a profile, claims the gift with the username found there and,
 * if that succeeds, sends the inviter a friend request. The claim and the friend request go on
 * even when the popup is closed meanwhile; only Refuse and Finish need it to be alive.
 */
#include "screens/rewards/codes/Popup_EnterReferralCode.h"

#include "backend/requests/Codes.h"
#include "backend/requests/Profile.h"
#include "frame/ClientCoordinator.h"
#include "frame/look/FriendStatusPresenter.h"
#include "frame/purchases/Gifts.h"
#include "model/AccountManager.h"
#include "platform/Guarded.h"
#include "services/analytics/BIManager.h"
#include "services/texts/DrawnText.h"
#include "services/texts/UtilityService.h"

// The friend reads his code in the digits of his own language.
std::optional<int> Popup_EnterReferralCode::Number() const {
  bool isNumber = false;
  const int number = DrawnText::WithLatinDigits(referralCodeInputText).toInt(&isNumber);
  // The flag tells a typed 0 from a text that isn't a number, as both convert to 0.
  return isNumber ? std::optional(number) : std::nullopt;
}

const char* Popup_EnterReferralCode::InputError() const {
  if (referralCodeInputText.value().isEmpty()) return "incorrect_referral_id";
  // Null means the input can be used. An empty text is tested first because it has a message of
  // its own.
  return Number() ? nullptr : "referral_number_error";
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
  // Copied before the first wait, since the popup and its member may be gone when it is called.
  const Action accepted = onButtonOKClick;
  const QString number = QString::number(Number().value_or(0));
  const auto profile = co_await Ask(std::make_shared<GetOtherProfileRequest>(number));
  if (!profile) {
    // The whole division groups the statuses: 404 / 100 is 4, so any status from 400 to 499 counts
    // as an unknown number. Others are reported as a connection error.
    const bool isUnknown = profile.status / 100 == 4;
    if (self) Refuse(isUnknown ? "enter_desired_referral" : "internet_connection_error");
    co_return;
  }
  if (accepted) accepted();
  const auto* inviter = dynamic_cast<const OtherPlayerProfileResponse*>(profile.record.get());
  if (!inviter) co_return;  // it is the player's own number
  // Hands the rewards to the claim and reports them on the way, so only an answer that was read is
  // counted.
  const auto read = [](const auto& answer) {
    Report(answer.record->rewards);
    return answer.record->rewards;
  };
  const auto request = std::make_shared<ReferralCodeUseRequest>(inviter->username);
  const Settled gift = co_await Gifts::Claim("the code of " + number, request, Gifts::HasGained(), read);
  if (self) Finish(gift, "incorrect_referral_id");
  if (gift) co_await Launch("a friend request to the inviter", Befriend(number));
}
