#include "screens/account/AccountChange.h"

#include "backend/requests/Authentication.h"
#include "backend/session/OwnProfile.h"
#include "frame/ClientCoordinator.h"
#include "model/AccountManager.h"
#include "platform/Settings.h"
#include "services/analytics/BIManager.h"

// What the device keeps of one player only. The next one's is fetched anew, or begins here.
static void ForgetPlayer() {
  const auto forget = [](const auto&... settings) { (KeyValueStore::Instance().Delete(settings), ...); };
  forget(Settings::LastNakamaMatchId, Settings::LastNakamaMatchPartyState, Settings::LastNakamaMatchPlayerId,
         Settings::RerollFailed, Settings::PaidRerolls, Settings::NakamaSession, Settings::JoinedCashReward,
         Settings::LastSeenClanMessage, Settings::LastSeenClanMessageTime, Settings::LastSeenNotificationId,
         Settings::LastSeenFriendRequest, Settings::SuggestionsFriend, Settings::SegmentUpdate,
         Settings::SupporterLinks, Settings::SupporterMessage);
  const auto account = Account();
  account->ForgetDirectChats();
  account->SetLastTimeGotDailyReward("");
  account->SetLastTimeSeenPoorRewardPopup("");
}

// A game that is killed meanwhile begins with all of one account, or all of the other.
static void Store(const AuthenticateResponse& profile) {
  const KeyValueStore::Together together;
  if (profile.user.velmoraNumericId != Account()->Id()) ForgetPlayer();
  Profile()->ProcessAuthenticateResponse(profile, false);
  Account()->SetProfileNameGiven(false);
}

void AccountChange::SignInTo(const AuthenticateResponse& profile) {
  Store(profile);
  Analytics()->GameAnalyticsDesign("Investigate", "AccountChange");
  Coordinator().ResetServicesAndReloadGame();
}

void AccountChange::OpenNewHome() {
  Coordinator().CloseAllPopup();
  Coordinator().OpenHome();
}
