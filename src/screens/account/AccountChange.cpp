#include "screens/account/AccountChange.h"

#include "backend/session/OwnProfile.h"
#include "frame/ClientCoordinator.h"
#include "model/AccountManager.h"
#include "platform/Settings.h"
#include "services/analytics/BIManager.h"

void AccountChange::SignInTo(const AuthenticateResponse& profile) {
  Profile()->ProcessAuthenticateResponse(profile, false);
  Account()->SetProfileNameGiven(false);
  KeyValueStore::Instance().Delete(Settings::JoinedCashReward);  // the other one may not have joined yet
  Analytics()->GameAnalyticsDesign("Investigate", "AccountChange");
  Coordinator().ResetServicesAndReloadGame();
}

void AccountChange::OpenNewHome() {
  Coordinator().CloseAllPopup();
  Coordinator().OpenHome();
}
