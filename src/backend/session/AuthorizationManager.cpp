#include "backend/session/AuthorizationManager.h"

#include "backend/ServerRequest.h"
#include "backend/session/JSONWebTokenHelper.h"
#include "model/GameConfigurationManager.h"
#include "platform/GameClock.h"
#include "platform/Guarded.h"
#include "platform/SecretMask.h"
#include "platform/Settings.h"

static constexpr int thresholdSeconds = 1200;  // a token that ends sooner counts as expired

static QString Stamp() {
  return Clock().UtcNow().toLocalTime().toString(Qt::ISODate);
}

// Tokens whose end can't be read are judged by when they were stored. An unreadable stamp counts as expired.
static bool OlderThan(const QString& stamp, int unitSeconds, int units) {
  const QDateTime stored = QDateTime::fromString(stamp, Qt::ISODate);
  return !stored.isValid() || stored.secsTo(Clock().UtcNow()) / unitSeconds > units;
}

static QDateTime ServerTime() {
  return Configuration()->GetCurrentServerTimeUtc();
}

static QString Text(const QDateTime& time) {
  return time.toString(Qt::ISODateWithMs);
}

static QString Text(bool truth) {
  return truth ? "True" : "False";
}

static bool Expired(const char* name, const QString& token, bool expiredByStamp) {
  if (token.isEmpty()) return true;
  const auto expiry = JSONWebTokenHelper::TryGetExpirationUtc(token);
  if (!expiry) return expiredByStamp;
  const QDateTime now = ServerTime();
  const bool expired = JSONWebTokenHelper::IsExpired(token, now, thresholdSeconds);
  GlobalLogger::DevLog(
      [&] {
        return QStringLiteral("%1 token JWT exp=%2 serverTime=%3 thresholdSeconds=%4 expired=%5")
            .arg(name, Text(*expiry), Text(now), QString::number(thresholdSeconds), Text(expired));
      },
      Qt::white);
  return expired;
}

AuthorizationManager::AuthorizationManager() {
  const QString stored = KeyValueStore::Instance().Get(Settings::AuthorizeData);
  const bool read =
      !stored.isEmpty() && Guarded("stored tokens", [&] { data = FromJsonText<AuthorizationData>(stored); });
  SecretMask::Hide(data.accessToken);
  SecretMask::Hide(data.refreshToken);
  GlobalLogger::Log(read ? "Loaded OLD Authorize Local Data" : "Loaded Fresh Authorize Local Data");
}

void AuthorizationManager::SetAccessToken(const QString& token) {
  data.accessToken = token;
  data.lastTimeGotAccessToken = Stamp();
  Save();
}

void AuthorizationManager::SetRefreshToken(const QString& token) {
  data.refreshToken = token;
  data.lastTimeGotRefreshToken = Stamp();
  Save();
}

bool AuthorizationManager::RefreshTokenExpired() const {
  return Expired("Refresh", data.refreshToken, OlderThan(data.lastTimeGotRefreshToken, 3600, 20));
}

bool AuthorizationManager::AccessTokenExpired() const {
  return Expired("Access", data.accessToken, OlderThan(data.lastTimeGotAccessToken, 60, 49));
}

void AuthorizationManager::LogValidateTokenChecker(const QString& link) const {
  const QString start = "[TOKEN CHECK] " + link + " -> ";
  if (data.accessToken.isEmpty()) return GlobalLogger::DevLog(start + "Token is NULL or EMPTY", Qt::red);
  const auto expiry = JSONWebTokenHelper::TryGetExpirationUtc(data.accessToken);
  if (!expiry) return GlobalLogger::DevLog(start + "Failed to parse JWT expiration", Qt::red);
  const QDateTime now = ServerTime();
  const bool expired = JSONWebTokenHelper::IsExpired(data.accessToken, now, thresholdSeconds);
  GlobalLogger::DevLog(
      start + QStringLiteral("ExpUtc=%1 | Expired=%2 | ServerUtc=%3 | DeviceUtc=%4 | ThresholdSeconds=%5")
                  .arg(Text(*expiry), Text(expired), Text(now), Text(Clock().UtcNow()),
                       QString::number(thresholdSeconds)),
      expired ? Qt::yellow : Qt::green);
}

void AuthorizationManager::DropAccessToken(const QString& refused) {
  if (data.accessToken == refused) SetAccessToken("");
}

void AuthorizationManager::RegisterAuthorizationBoundRequest(std::shared_ptr<ServerRequest> request) {
  const bool isHeld = std::ranges::any_of(
      requests, [&](const auto& other) { return other->IsWaiting() && other->Path() == request->Path(); });
  if (isHeld)
    request->Refuse();
  else
    Hold(std::move(request));
}

void AuthorizationManager::Hold(std::shared_ptr<ServerRequest> request) {
  request->Wait();
  requests.append(std::move(request));
}

void AuthorizationManager::TryCallingBounededRequests() {
  for (const auto& request : std::exchange(requests, {}))
    if (request->IsWaiting()) request->TryStartRequest();
}

void AuthorizationManager::RefuseBoundRequests() {
  for (const auto& request : std::exchange(requests, {})) request->StopWaiting();
}

void AuthorizationManager::Save() {
  SecretMask::Hide(data.accessToken);
  SecretMask::Hide(data.refreshToken);
  KeyValueStore::Instance().Set(Settings::AuthorizeData, ToJsonText(data));
  KeyValueStore::Instance().Save();
}
