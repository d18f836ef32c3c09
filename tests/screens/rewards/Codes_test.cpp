/*
 * Takes the popups for gift codes, referral codes and invitations through their whole course
 * against a server, from the typed text to the reward. A test enters a code, then compares the
 * error shown, the requests the server has seen and the analytics events sent. Several tests close
 * the popup or start a match while the answer is under way, because a gift that was granted must
 * still be booked and shown. The invitations have a fixture of their own, built on that of the
 * codes.
 */
#include "frame/popups/Popup_SmoothMessage.h"
#include "match/Panel_OfflineLudoGame.h"
#include "model/EventBroker.h"
#include "platform/AnalyticsFile.h"
#include "platform/ISharing.h"
#include "screens/rewards/codes/Popup_EnterReferralCode.h"
#include "screens/rewards/codes/Popup_GiftCode.h"
#include "screens/rewards/codes/Popup_Referral.h"
#include "screens/rewards/reveal/Popup_Reward.h"
#include "services/analytics/BIManager.h"
#include "services/texts/UtilityService.h"
#include "tests/app/OnlineFixture.h"

struct Codes : OnlineFixture {
  static constexpr const char* gift = "api/player/gift-code/";
  static constexpr const char* invitation = "api/player/referral/use/";
  // Shared with the BIManager put in place by the constructor, so the tests can read every event
  // it sends through it.
  const std::shared_ptr<AnalyticsFile> analytics = std::make_shared<AnalyticsFile>();

  Codes() {
    ServiceLocator::Replace<BIManager>(std::make_shared<BIManager>(Market::Bazaar, false, analytics));
  }
  template <class T>
  T* Open() {
    auto* popup = coordinator.OpenPopup<T>(true);
    popup->Setup({});
    return popup;
  }
  // Meant for codes that are refused, after which the popup stays. An accepted code closes it, and
  // this plain pointer would then be read after its popup had gone; those tests press OK
  // themselves and wait for the reward.
  static void Enter(RewardCodePopup* popup) {
    popup->OkButtonClick();
    EXPECT_TRUE(Until([=] { return !popup->busy; }));
  }
  static QString Text(const char* key) { return key ? Texts()->GetGeneralLocalizedString(key) : QString(); }
  // Somebody whose code can be used, known to both servers.
  PlayerAccount& Friend() {
    PlayerAccount& inviter = server.backend().accounts.Create("a friend's device");
    // The friend request goes through the realtime server, which has to know the account under the
    // same id as the backend does.
    server.realtime().users.Add(inviter.velmoraId, "Tarnwick_" + QString::number(inviter.id));
    return inviter;
  }
};

TEST_F(Codes, AGiftCodeThatIsRefusedCanBeMended) {
  auto* popup = Open<Popup_GiftCode>();
  // Status 0 leaves the server undisturbed, so "NONE" is turned down by its normal answer. The
  // other two force a status: 400 reads as a used code, 500 as a broken connection.
  const struct {
    const char* code;
    int status;
    const char* error;
  } cases[] = {{"", 0, "enter_desired_giftcode"},
               {"NONE", 0, "incorrect_gift_id"},
               {"LUDO", 400, "code_already_used"},
               {"LUDO", 500, "internet_connection_error"}};
  for (const auto& [code, status, error] : cases) {
    if (status) server.Disturb(gift, {.status = status});
    popup->giftCodeInputText = code;
    Enter(popup);
    EXPECT_EQ(popup->errorText.value(), Text(error)) << code << status;
  }
  EXPECT_EQ(server.CountSeen(gift), 3) << "an empty code isn't sent";
  EXPECT_TRUE(popup->IsOpen());
}

TEST_F(Codes, AGiftIsBookedAndShownOnceAlsoWhenItsPopupHasClosed) {
  QPointer popup = Open<Popup_GiftCode>();
  popup->giftCodeInputText = "GEMS";
  popup->OkButtonClick();
  // The second press comes while the first request is still running and must not send another,
  // hence the single request counted below.
  popup->OkButtonClick();
  ASSERT_TRUE(Until([&] { return Shown<Popup_Reward>(); }));
  EXPECT_FALSE(popup);
  EXPECT_EQ(server.CountSeen(gift), 1);
  EXPECT_EQ(analytics->sent.filter("GiftCode").size(), 3);
  coordinator.CloseAllPopup();

  bool isTold = false;
  // Becomes true only if the event comes while no reward is on the screen, so it checks the order
  // and not just that the event was sent.
  Events()->BoosterPurchased.Add(&coordinator, [&](const auto&) { isTold = !Shown<Popup_Reward>(); });
  popup = Open<Popup_GiftCode>();
  popup->giftCodeInputText = "BOOST";
  popup->OkButtonClick();
  // Closed before the answer is in: the gift still has to arrive, and the popup opened next must
  // survive its arrival.
  popup->Close();
  auto* other = Open<Popup_EnterReferralCode>();
  ASSERT_TRUE(Until([&] { return Shown<Popup_Reward>(); }));
  EXPECT_TRUE(isTold) << "the lobby knows it before the cards come";
  EXPECT_TRUE(other->IsOpen());
}

TEST_F(Codes, ALateGiftWaitsForTheEndOfAMatch) {
  // A reference to the server's own record, so it shows what has been booked there as the test
  // goes on.
  const PlayerAccount& player = *server.backend().accounts.Numbered(Account()->Id().toInt());
  auto* popup = Open<Popup_GiftCode>();
  popup->giftCodeInputText = "GEMS";
  // The delay holds the answer back until the popup is closed and the match is open.
  server.Disturb(gift, {.delay = 50});
  popup->OkButtonClick();
  coordinator.CloseAllPopup();
  coordinator.OpenPanel<Panel_OfflineLudoGame>(false);
  const auto isInWallet = [&] {
    return Account()->wallet->GetCurrency(CurrencyType::Gem) == player.wallet.at("Gem");
  };
  // Waits until the server has booked the gift and the client's wallet agrees with it. Only then
  // does a missing reward popup mean that it is being held back, and not that the answer is still
  // to come.
  ASSERT_TRUE(Until([&] { return player.claimed.contains("gift GEMS") && isInWallet(); }));
  Pass(3);
  EXPECT_FALSE(Shown<Popup_Reward>());
  coordinator.OpenHome();
  EXPECT_TRUE(Shown<Popup_Reward>());
}

TEST_F(Codes, AnInvitationIsTheInvitersNumber) {
  auto* popup = Open<Popup_EnterReferralCode>();
  const QString own = Account()->Id();
  // "12a" isn't a number and 99999999999 is too large for 32 bits, so both get the same error.
  // None of the four reaches the request that uses an invitation.
  const std::pair<QString, const char*> cases[] = {{"", "incorrect_referral_id"},
                                                   {"12a", "referral_number_error"},
                                                   {"99999999999", "referral_number_error"},
                                                   {"1", "enter_desired_referral"}};
  for (const auto& [typed, error] : cases) {
    popup->referralCodeInputText = typed;
    Enter(popup);
    EXPECT_EQ(popup->errorText.value(), Text(error)) << typed.toStdString();
  }
  // Cleared so that the empty text checked below belongs to the player's own number and not to an
  // earlier case. That number brings no error, but it isn't sent either.
  popup->errorText = "";
  popup->referralCodeInputText = own;
  Enter(popup);
  EXPECT_EQ(popup->errorText.value(), "");
  EXPECT_EQ(server.CountSeen(invitation), 0);
  // "12a" must not be cut down to its leading digits and looked up as 12.
  EXPECT_EQ(server.CountSeen("api/player/12"), 0) << "only numbers are looked up";
}

TEST_F(Codes, WhoeverWasInvitedGetsARewardAndAFriend) {
  const PlayerAccount& inviter = Friend();
  auto* popup = Open<Popup_EnterReferralCode>();
  // Writes the number in other digits than the plain ones, which the assertion below makes sure
  // of. The popup therefore has to convert what was typed before it can find the inviter.
  popup->referralCodeInputText = LudoExtension::ToFixFarsi(QString::number(inviter.id));
  ASSERT_NE(popup->referralCodeInputText.value(), QString::number(inviter.id));
  // Both statuses count as a used code, and the popup stays usable, so the same text succeeds on
  // the third attempt.
  for (const int status : {400, 403}) {
    server.Disturb(invitation, {.status = status});
    Enter(popup);
    EXPECT_EQ(popup->errorText.value(), Text("code_already_used"));
  }
  popup->OkButtonClick();
  ASSERT_TRUE(Until([&] { return Shown<Popup_Reward>(); }));
  EXPECT_EQ(inviter.invited.size(), 1);
  EXPECT_EQ(analytics->sent.filter("ReferredReward").filter("Resource Coin").size(), 1)
      << "its five gems count as coins";
  // The friend request is sent apart from the reward and may come after it, so it is waited for.
  EXPECT_TRUE(Until([&] { return analytics->sent.filter("RequestSent").size() == 1; }));
}

// An inviter can be unknown to the realtime server.
TEST_F(Codes, TheRewardComesWithoutAFriend) {
  const PlayerAccount& inviter = server.backend().accounts.Create("a friend's device");
  auto* popup = Open<Popup_EnterReferralCode>();
  popup->referralCodeInputText = QString::number(inviter.id);
  // Makes the search for the inviter's user fail, which may cost the friend request but not the
  // reward.
  server.Disturb("v2/user", {.status = 500});
  popup->OkButtonClick();
  EXPECT_TRUE(Until([&] { return Shown<Popup_Reward>(); }));
  EXPECT_TRUE(analytics->sent.filter("RequestSent").isEmpty());
}

// Its Open hides the template of the same name in Codes, so a test that needs another popup here
// has to call Codes::Open explicitly.
struct Invitations : Codes {
  Popup_Referral* Open() {
    auto* popup = coordinator.OpenPopup<Popup_Referral>(true);
    popup->Setup();
    EXPECT_TRUE(Until([=] { return !popup->loadingGO; }));
    return popup;
  }
  // Writes the list as one string: "o" for a reward to come, "x" for an earned one and "-" for the
  // separator, which is tested first because it is no reward at all.
  static QString Rows(const Popup_Referral& popup) {
    QString rows;
    for (int i = 0; i < popup.rows.size(); ++i) {
      const ReferralUiItem& row = *popup.rows.at(i);
      rows += row.separator ? u'-' : row.claimed ? u'x' : u'o';
    }
    return rows;
  }
};

TEST_F(Invitations, WhatIsToComeStandsAboveWhatIsEarned) {
  PlayerAccount& player = *server.backend().accounts.Numbered(Account()->Id().toInt());
  auto* popup = Open();
  EXPECT_EQ(Rows(*popup), "oooooooooo");
  EXPECT_EQ(popup->nextRewardTitleText.value(), Text("first_invitation_reward"));
  // One invited friend moves one of the ten rewards below the separator: nine to come, the line,
  // one earned. The list is opened anew each time to take in the change.
  player.invited = {Friend().id};
  popup = Open();
  EXPECT_EQ(Rows(*popup), "ooooooooo-x");
  EXPECT_EQ(popup->rows.at(0)->amount.value(), "x ۵");
  EXPECT_EQ(popup->nextReward.picture.value(), popup->rows.at(0)->picture.value());
  // Nine more friends make ten, so nothing is left above the separator and there is no next reward
  // to announce.
  for (int i = 0; i < 9; ++i) player.invited += Friend().id;
  popup = Open();
  EXPECT_EQ(Rows(*popup), "-xxxxxxxxxx");
  EXPECT_EQ(popup->nextRewardTitleText.value(), "");
}

TEST_F(Invitations, TheCodeGoesOutWithoutTheList) {
  // The list of rewards fails, yet the loading mark has to end and the code can still be shared,
  // since it is just the account's id.
  server.Disturb("api/player/referral/rewards/", {.status = 500});
  auto* popup = Open();
  popup->ShareIntent();
  // value(0) gives an empty string if nothing was shared, so the checks below fail instead of
  // reading past the end.
  const QString shared = ServiceLocator::Find<ClipboardSharing>()->shared.value(0);
  EXPECT_TRUE(shared.contains(": \r\n " + Account()->Id() + "\r\n \r\n")) << shared.toStdString();
  EXPECT_TRUE(shared.contains("http"));
  EXPECT_TRUE(Shown<Popup_SmoothMessage>()) << "nobody sees the clipboard";
}

TEST_F(Invitations, LeadHomeButNotOutOfAMatch) {
  // Closing the invitations from home opens a new home panel, so the old one has to be deleted.
  const QPointer home = coordinator.PanelAtDepth<Panel_Main>(1);
  Open()->Close();
  EXPECT_TRUE(AtHome() && Until([&] { return !home; }));
  coordinator.OpenPanel<Panel_OfflineLudoGame>(false);
  // During a match, closing the invitations must leave both the match and this popup beneath them
  // alone.
  const QPointer below = Codes::Open<Popup_GiftCode>();
  Open()->Close();
  EXPECT_TRUE(coordinator.PanelIsUp<Panel_OfflineLudoGame>());
  EXPECT_TRUE(Shown<Popup_GiftCode>());
}
