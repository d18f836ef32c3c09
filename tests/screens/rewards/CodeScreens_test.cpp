/*
 * Supplies the popups for gift codes, referral codes and invitations to the shared ScreensTest.
 * The first two open without special data, while the list of invitations is filled by hand.
 */
#include "screens/rewards/codes/Popup_EnterReferralCode.h"
#include "screens/rewards/codes/Popup_GiftCode.h"
#include "screens/rewards/codes/Popup_Referral.h"
#include "tests/screens/ScreensTest.h"

// With a reward of each kind, to come and earned.
static Screen* OpenInvitations() {
  auto* popup = ClientCoordinator::Instance().OpenPopup<Popup_Referral>(false);
  popup->Setup();
  popup->nextRewardTitleText = "next";
  // Goes through the currency values from 0 to Piece. Odd ones become rewards claimed through Tara
  // and even ones rewards still to come, so both looks appear with several currencies.
  for (int kind = 0; kind <= int(CurrencyType::Piece); ++kind) {
    auto* row = new ReferralUiItem;
    const BundleReward reward{CurrencyType(kind), 20};
    row->Setup(kind % 2 ? InviteReward::InviteRewardClaimed(reward, 2, 1, "Tara")
                        : InviteReward::InviteRewardNotClaimed(reward, 2, "reward"));
    popup->rows.Append(row);
  }
  popup->rows.Append(new ReferralUiItem);
  return popup;
}

INSTANTIATE_TEST_SUITE_P(Codes, ScreensTest,
                         testing::Values(Opening{"Invitations", OpenInvitations},
                                         Popped<Popup_GiftCode>("Gift", nullptr),
                                         Popped<Popup_EnterReferralCode>("Referral", nullptr)),
                         OpeningName);
