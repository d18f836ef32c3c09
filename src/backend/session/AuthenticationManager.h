#pragma once

#include <QList>
#include <functional>

#include "model/TarnwickErrorType.h"
#include "platform/ServiceLocator.h"

class AuthorizationManager;
class ServerRequest;

// Turns the account that this device holds into a signed-in session.
class AuthenticationManager : public IService, public std::enable_shared_from_this<AuthenticationManager> {
 public:
  using Done = std::function<void(bool success, TarnwickErrorType error)>;

  bool CheckAuthentication() const;  // whether this device holds an account
  void AuthenticateUserBasedOnAccountData(bool doNewSignIn, Done done);
  void RegisterNewGuestUser(Done done);
  void ReplayHeldRequestsOrSignIn();  // from time to time: requests wait for a token

 private:
  void StartAuthenticationProcess();
  void RefreshToken();
  void SignIn(std::shared_ptr<ServerRequest> request, TarnwickErrorType failure);
  void End(bool success, TarnwickErrorType error);

  bool authenticating = false;
  std::shared_ptr<AuthorizationManager> authorization;  // whose requests wait for the running sign-in
  QList<Done> waiting;                                  // a sign-in that begins while another runs joins it
};
