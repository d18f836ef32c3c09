#include "backend/session/AuthenticationManager.h"

#include "backend/requests/Authentication.h"
#include "backend/session/AuthorizationManager.h"
#include "backend/session/OwnProfile.h"
#include "model/GameConfigurationManager.h"
#include "services/analytics/BIManager.h"
#include "services/texts/UtilityService.h"

using Type = TarnwickErrorType;

bool AuthenticationManager::CheckAuthentication() const {
  return Account()->AuthenticateState() != UserAuthenticateState::None;
}

void AuthenticationManager::AuthenticateUserBasedOnAccountData(bool doNewSignIn, Done done) {
  if (done) waiting.append(std::move(done));
  if (authenticating) return;
  authenticating = true;
  authorization = ServiceLocator::Find<AuthorizationManager>();
  if (doNewSignIn) return StartAuthenticationProcess();
  if (authorization->RefreshTokenExpired()) {
    GlobalLogger::Log("<color=white>NEW SIGN IN NEEDED</color>");
    return StartAuthenticationProcess();
  }
  if (authorization->AccessTokenExpired()) {
    GlobalLogger::Log("<color=white>NEW ACCESS TOKEN NEEDED</color>");
    return RefreshToken();
  }
  GlobalLogger::Log("<color=white>EVRITHING IS OK GET THE OTHER DATA</color>");
  End(true, Type::Null);
}

// Tokens can be judged only by the server's time.
void AuthenticationManager::ReplayHeldRequestsOrSignIn() {
  if (!Configuration()->HasServerTime())
    return GlobalLogger::DevLog("CHECK FOR AUTHORIZATION skipped: server time is not available yet",
                                Qt::yellow);
  const auto current = ServiceLocator::Find<AuthorizationManager>();
  if (current->HasValidToken())
    current->TryCallingBounededRequests();
  else
    AuthenticateUserBasedOnAccountData(false, {});
  GlobalLogger::DevLog("CHECK FOR AUTHORIZATION", Qt::cyan);
}

void AuthenticationManager::StartAuthenticationProcess() {
  const auto account = Account();
  switch (account->AuthenticateState()) {
    case UserAuthenticateState::Guest:
    case UserAuthenticateState::Phone:
      return SignIn(std::make_shared<SignInGuestUserRequest>(account->VelmoraId(), account->PasswordToken()),
                    Type::AuthenticationForGuestUserFail);
    case UserAuthenticateState::Email:
      return SignIn(std::make_shared<SignInWithEmailRequest>(account->Email(), account->PasswordToken()),
                    Type::AuthenticationwithEmailFail);
    case UserAuthenticateState::None:
      return End(false, Type::AuthenticationForGuestUserFail);
  }
}

void AuthenticationManager::RefreshToken() {
  const auto self = shared_from_this();
  Send<RefreshTokenRequest>(
      std::make_shared<RefreshTokenRequest>(), [self](auto&) { self->End(true, Type::Null); },
      [self](int status) {
        if (status == 401)
          return self->StartAuthenticationProcess();  // refused: the account itself still holds
        self->End(false, Type::AuthenticationFailAccessTokenExpire);
      });
}

void AuthenticationManager::SignIn(std::shared_ptr<ServerRequest> request, Type failure) {
  const auto self = shared_from_this();
  request->Request(
      [self](const std::shared_ptr<IData>& data) {
        Profile()->ProcessAuthenticateResponse(dynamic_cast<AuthenticateResponse&>(*data), true);
        self->End(true, Type::Null);
      },
      [self, failure](int) { self->End(false, failure); });
}

void AuthenticationManager::End(bool success, Type error) {
  authenticating = false;
  const auto joined = std::exchange(waiting, {});
  const auto requests = std::exchange(authorization, nullptr);
  if (success)
    requests->TryCallingBounededRequests();
  else
    requests->RefuseBoundRequests();
  for (const Done& done : joined) done(success, error);
}

static void ReportNewAccount(const AuthenticateResponse& account) {
  const auto analytics = Analytics();
  ServiceLocator::Find<MatchCounters>()->OnboardingActionHappened(OnboardingState::Authenticated);
  for (const CurrencyType currency : {CurrencyType::Coin, CurrencyType::Gem})
    analytics->GameAnalyticsResource(true, currency, account.Wallet->GetCurrency(currency), "InitialWallet",
                                     true, "");
  analytics->FirebaseCostumeEvent("first_open");
  analytics->TrackMetrixEvent("first_app_open");
}

void AuthenticationManager::RegisterNewGuestUser(Done done) {
  const auto configuration = Configuration();
  const auto request = std::make_shared<SignUpWithDeviceIdRequest>(configuration->DeviceID,
                                                                   configuration->gameConfig->guestPassword);
  const auto self = shared_from_this();
  Send<SignUpWithDeviceIdRequest>(
      request,
      [self, done, sent = std::weak_ptr(request)](AuthenticateResponse& account) {
        Profile()->ProcessAuthenticateResponse(account, true);
        const auto finished = sent.lock();
        if (finished && finished->ResultedCode == 409)
          Analytics()->GameAnalyticsDesign("Investigate", "AccountGuestRecovered", "", "", "");
        else
          ReportNewAccount(account);
        done(true, Type::Null);
      },
      [done](int) { done(false, Type::AuthenticationFailRegisterNewGuest); });
}
