/*
 * Lists the gifts and rewards that a player claims, as rows for the spending tests. An opening
 * step first makes the claim possible, on the server, in the app's records or in both, and then
 * shows the popup if there is one. Many of the last steps read the server's claimed map, so they
 * tell what was granted and not what a screen shows. Popups that work alike share one press
 * function through a common base class.
 */
#include "frame/adverts/AdvertRewards.h"
#include "model/Owed.h"
#include "platform/Settings.h"
#include "realtime/notifications/StoredNotifications.h"
#include "screens/account/Popup_EmailRegister.h"
#include "screens/account/Popup_PhoneNumberLink.h"
#include "screens/home/OwedThings.h"
#include "screens/notifications/GroupMonthlyLeaderboardReaward.h"
#include "screens/offers/Popup_RollingOffer.h"
#include "screens/offers/Popup_WelcomeBack.h"
#include "screens/rewards/codes/Popup_EnterReferralCode.h"
#include "screens/rewards/codes/Popup_GiftCode.h"
#include "screens/rewards/daily/Popup_DailyLoginReward.h"
#include "screens/rewards/hub/Popup_PoorPeopleReward.h"
#include "screens/rewards/path/Popup_Progression.h"
#include "tests/app/spending/SpendingFlows.h"

namespace {

constexpr const char* realtimeClaim = "v2/rpc/claim_nakama_reward";

// With a code for an address that nobody has yet.
template <class T>
T* OpenForCode(SpendingFlows& game, const QString& address) {
  // Static, so each T has one count that lasts from one opening to the next: 1 is written as 0001,
  // then comes 0002. No round meets an address that an earlier one has already linked.
  static int addresses = 0;
  game.Player().wallet["SupportPlanPackage"] = 0;  // or the new home screen spends them
  T* popup = Opened<T>(game);
  popup->input = address.arg(++addresses, 4, 10, QChar(u'0'));
  popup->SendOtp(0);
  // The code is read only after the popup has moved on to its second part, when the request has
  // been answered.
  EXPECT_TRUE(Until([=] { return popup->verifySection.value(); }));
  // Taken straight from the server, under the very address that was entered.
  popup->otpInput = game.server.backend().signIn.codes.Of(popup->input);
  return popup;
}
void Verify(SpendingFlows&, QObject* popup) {
  // Serves both kinds of popup that OpenForCode() opens. They must derive from OtpPopup, as this
  // cast isn't checked at run time.
  static_cast<OtpPopup*>(popup)->Verify();
}
constexpr const char* codesTakeTime = "the next code takes its time";

// The number is a template argument, so that each code has a plain function of its own to put in a
// row.
template <int code>
QObject* OpenGiftCode(SpendingFlows& game) {
  game.Await(DependencyHandler::GetActiveBooster());
  auto* popup = Opened<Popup_GiftCode>(game, nullptr);
  popup->giftCodeInputText = code == 0 ? "LUDO" : "BOOST";
  return popup;
}
void Redeem(SpendingFlows&, QObject* popup) {
  // Shared by the two gift codes and the friend's code, whose popups must derive from
  // RewardCodePopup.
  static_cast<RewardCodePopup*>(popup)->OkButtonClick();
}

const Flow gifts[]{
    {"PackOfAChain", realtimeClaim,
     [](auto& game) {
       game.KnowClaims();
       return Opened<Popup_RollingOffer>(game, 0, &game.Home()->rollingOffer);
     },
     [](auto&, QObject* popup) {
       auto* chain = static_cast<Popup_RollingOffer*>(popup);
       // The first pack is claimed and not bought. The last step wants a count of exactly 1, so a
       // pack granted twice would fail it.
       chain->Tap(chain->activePackTemplates.at(0));
     },
     [](auto& game) { return game.Player().packsTaken[server::Offers::rolling] == 1; }},
    {"WelcomeBack", "v2/rpc/claim_nakama_reward",
     [](auto& game) {
       // Replaces the whole record, so that nothing set by an earlier round stays in it.
       Account()->NakamaRewardRecords.emplace().EligibleWelcomeBackReward = true;
       return Opened<Popup_WelcomeBack>(game);
     },
     [](auto&, QObject* popup) { static_cast<Popup_WelcomeBack*>(popup)->OnClaimButton(); },
     [](auto& game) { return game.Player().claimed["welcome back"] > 0; }},
    {"GemForAnAdvert", "v2/rpc/claim_nakama_reward",
     [](auto&) -> QObject* {
       Account()->NakamaRewardRecords.emplace().NextGemTime = 1;
       return nullptr;
     },
     [](auto&, QObject*) { ServiceLocator::Find<AdvertRewards>()->ClaimGem(); },
     [](auto& game) { return game.Player().claimed["advert"] > 0; }},
    {"DaysCoins", "api/player/periodic_reward_obtain/", [](auto&) -> QObject* { return nullptr; },
     [](auto&, QObject*) { ServiceLocator::Find<AdvertRewards>()->ClaimDaily(); },
     [](auto& game) { return game.Player().claimed["daily"] > 0; }},
    {"GiftCode", "api/player/gift-code/", OpenGiftCode<0>, Redeem,
     [](auto& game) { return game.Player().claimed["gift LUDO"] > 0; }},
    {"CodeForABooster", "api/player/gift-code/", OpenGiftCode<1>, Redeem,
     [](auto& game) { return game.Player().claimed["gift BOOST"] > 0; }},
    {"FriendsCode", "api/player/referral/use/",
     [](auto& game) {
       // Static, so the friend is created at the first opening and the later ones use the same id.
       static const int friendsId = game.server.backend().accounts.Create("a friend's").id;
       auto* popup = Opened<Popup_EnterReferralCode>(game, nullptr);
       popup->referralCodeInputText = QString::number(friendsId);
       return popup;
     },
     Redeem, [](auto& game) { return game.Player().claimed["invitation"] > 0; }},
    {"Follower", "v2/rpc/claim_nakama_reward",
     [](auto& game) {
       game.KnowClaims();
       auto* hub = Opened<Popup_PoorPeopleReward>(game);
       // Gives the popup a moment before the press takes the first of its entries.
       Pass(0.3);
       return hub;
     },
     [](auto&, QObject* popup) { static_cast<Popup_PoorPeopleReward*>(popup)->oneTime.at(0)->Click(); },
     [](auto& game) { return game.Player().claimed["Instagram"] > 0; }},
    {"DailyReward", "v2/rpc/authoritative_claim_login_reward",
     [](auto& game) {
       Account()->NakamaRewardRecords = NakamaRewardRecords{1, 1, true, false};
       auto* popup = Opened<Popup_DailyLoginReward>(game, *Account()->NakamaRewardRecords, false);
       // The press calls ClaimReward() directly, so the wait makes sure that a player could have
       // pressed the button by then.
       EXPECT_TRUE(Until([=] { return popup->claimButtonInteractable.value(); }));
       return popup;
     },
     [](auto&, QObject* popup) { static_cast<Popup_DailyLoginReward*>(popup)->ClaimReward(); },
     [](auto& game) { return game.Player().claimed["login day"] > 0; }},
    {"LevelsChest", "v2/rpc/claim_nakama_reward",
     [](auto& game) {
       // One full span brings the player to level 2, whose chest the last step looks for.
       game.Player().xp = PlayerAccount::levelSpan;
       // The app has to learn of the new xp, and then of the claims, before the popup is built
       // from them.
       game.Await(Profile()->Refresh());
       game.KnowClaims();
       auto* path = Opened<Popup_Progression>(game);
       Pass(0.3);
       return path;
     },
     [](auto&, QObject* popup) { static_cast<Popup_Progression*>(popup)->ClaimButton(); },
     [](auto& game) { return game.Player().chests.contains(2); }},
    {"ClansMonth",
     realtimeClaim,
     [](auto& game) {
       const QString player = game.Realtime()->GetNakamaUserId();
       game.server.realtime().notifications.Send(player, 300, "Clan", JsonObject{{"rank", 1}}, {});
       // The notice is known by an id from the server, so the list is fetched again after sending.
       // Its last entry is taken for the one just sent.
       const auto notices = QCoro::waitFor(game.Realtime()->GetListOfNotifications(100, 1000));
       auto* row = new GroupMonthlyLeaderboardReaward;
       row->setParent(&game.parts);
       row->SetItemData(1, notices.last().Id, [] {});
       return row;
     },
     [](auto&, QObject* row) { static_cast<GroupMonthlyLeaderboardReaward*>(row)->OnReceived(); },
     [](auto& game) { return game.Player().wallet["Gem"] > 1000; },
     {.neverPressedAgain = "its notice goes with it"}},
    {"Phone",
     "api/player/user_mobile/verify/",
     [](auto& game) { return OpenForCode<Popup_PhoneNumberLink>(game, "0912000%1"); },
     Verify,
     [](auto& game) { return game.Player().claimed["phone"] > 0; },
     {.neverPressedAgain = codesTakeTime, .neverExplained = "500 says that somebody else has the number"}},
    {"PhonesGift",
     realtimeClaim,
     [](auto& game) -> QObject* {
       // Set on the server, then brought into the app's profile by the refresh, so that the number
       // is known there when the gift is claimed.
       game.Player().phone = "0912";
       game.Await(Profile()->Refresh());
       // This note is what SettleOwed() works from; without it there would be nothing to claim.
       Owed::Remember(Settings::PhoneLinkedBy);
       return nullptr;
     },
     [](auto&, QObject*) { SettleOwed(); },
     [](auto& game) { return game.Player().claimed["phone"] > 0; },
     {.neverExplained = "home asks for it, and does so again"}},
    {"EmailAddress",
     "api/player/sync_email/verify/",
     [](auto& game) { return OpenForCode<Popup_EmailRegister>(game, "sara%1@ludo.test"); },
     Verify,
     [](auto&) { return Account()->HasSubmittedEmail; },
     {.neverPressedAgain = codesTakeTime}},
    {"Tournament",
     "api/event/700/join/",
     [](auto& game) -> QObject* {
       game.server.backend().events.areHeld = true;
       game.server.backend().events.held = server::Events::State::Active;
       // Forgets an earlier joining and the event known so far, so that home meets the tournament
       // as a new one in each round.
       KeyValueStore::Instance().Delete(Settings::JoinedCashReward);
       Configuration()->CashRewardData.reset();
       Configuration()->newUser = false;
       return nullptr;
     },
     [](auto& game, QObject*) { game.Home()->cashReward.Setup(); },
     [](auto& game) { return !game.Player().joinedEvents.isEmpty(); },
     {.neverExplained = "home joins by itself, and tries again"}},
};

}  // namespace

// The prefix keeps the names apart, since PackOfAChain is a row here and among the purchases for
// money too.
INSTANTIATE_TEST_SUITE_P(Gifts, SpendingFlows, Listed(gifts), NameOf);
