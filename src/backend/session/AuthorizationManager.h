#pragma once

#include <memory>

#include "platform/JsonRecord.h"
#include "platform/ServiceLocator.h"

class ServerRequest;

// The backend's two tokens as they are stored, protected.
struct AuthorizationData {
  QString accessToken;
  QString refreshToken;
  QString lastTimeGotAccessToken;  // local time
  QString lastTimeGotRefreshToken;

  JSON_FIELDS(AuthorizationData, accessToken, refreshToken, lastTimeGotAccessToken, lastTimeGotRefreshToken)
};

// Keeps the tokens, tells whether they may still be used, and holds back the requests that need one until
// there is one.
class AuthorizationManager : public IService {
 public:
  AuthorizationManager();

  const QString& AccessToken() const { return data.accessToken; }
  const QString& RefreshToken() const { return data.refreshToken; }
  void SetAccessToken(const QString& token);
  void SetRefreshToken(const QString& token);

  bool RefreshTokenExpired() const;
  bool AccessTokenExpired() const;
  bool HasValidToken() const { return !RefreshTokenExpired() && !AccessTokenExpired(); }

  void LogValidateTokenChecker(const QString& link) const;  // never the token itself

  // Drops the token that the server refused, unless another has taken its place.
  void DropAccessToken(const QString& refused);

  void RegisterAuthorizationBoundRequest(std::shared_ptr<ServerRequest> request);  // one for each path
  void Hold(std::shared_ptr<ServerRequest> request);
  void TryCallingBounededRequests();
  void RefuseBoundRequests();

  // What the realtime server said when it refused a banned account.
  qint64 UnbanTime = 0;  // Unix seconds
  QString UserID;
  bool WouldEnterOnRetry = false;

 private:
  void Save();

  AuthorizationData data;
  QList<std::shared_ptr<ServerRequest>> requests;
};
