/*
 * Supplies the phone-linking parts of a one-time code popup: the request that asks for a code, and
 * the check that links the number and switches the view to confirmed. A refused link hands its
 * status back, while an empty optional reports no refusal.
 */
#include "screens/tournament/Popup_CashRewardWinner.h"

#include "frame/ClientCoordinator.h"
#include "model/AccountManager.h"
#include "screens/account/Popup_PhoneNumberLink.h"
#include "services/files/OfferPictures.h"
#include "services/texts/UtilityService.h"

Popup_CashRewardWinner::Popup_CashRewardWinner()
    : OtpPopup({"",  // the template's
                120,
                phoneRefusals,
                {{429, "too_many_requests"}, {409, "mobile_number_registered"}},
                {{0, "code_incorrect"}}}) {}

void Popup_CashRewardWinner::Setup() {
  OtpPopup::Setup();
  const QUrl own = OfferPictures::CashRewardBanner();
  banner = own.isEmpty() ? QUrl("qrc:/assets/pictures/look/event-cup.svg") : own;
}

std::shared_ptr<PlainPostRequest> Popup_CashRewardWinner::CodeRequest(bool) const {
  return std::make_shared<LinkPhoneNumberRequest>(address, otpMode);
}

// He isn't asked again, also when the popup has closed before the answer came.
QCoro::Task<std::optional<int>> Popup_CashRewardWinner::Check() {
  // The pointer turns null when the popup is destroyed during the wait. The account is fetched
  // beforehand into a local, so it can be marked without touching a member.
  const QPointer self(this);
  const auto account = Account();
  const Settled linked = co_await Popup_PhoneNumberLink::Link(address, code);
  if (!linked) co_return linked.status;
  account->HasSubmitedPhoneNumber = true;
  if (!self) co_return std::nullopt;
  verifySection = false;
  confirmed = true;
  Coordinator().ShowNotice(Texts()->GetGeneralLocalizedString("mobile_number_contact"));
  co_return std::nullopt;
}
