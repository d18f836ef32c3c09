#include "backend/requests/Authentication.h"

#include "backend/requests/Reading.h"
#include "backend/session/AuthorizationManager.h"
#include "model/GameConfigurationManager.h"
#include "services/texts/UtilityService.h"

namespace {

int MarketNumber() {
  return int(Configuration()->market) + 1;
}

QString Name(PhoneNumberOtpMode mode) {
  return mode == PhoneNumberOtpMode::Bale ? "bale" : "sms";
}

// Without these nobody could sign in again.
QString Required(const JsonNode& text) {
  if (Reading::IsEmpty(text)) throw JsonError("an account without credential or id");
  return text.ToText();
}

QList<int> Owned(const JsonNode& assets, const char* kind) {
  QList<int> indexes;
  for (const JsonNode& asset : Reading::List(assets[kind]))
    indexes.append(asset["currency"]["index"].ToInt());
  return indexes;
}

// The first of its kind when the answer names none.
int CurrentOrFirst(const JsonNode& cosmetics, const char* key) {
  const JsonNode value = cosmetics.Get(key);
  try {
    return value ? value.ToInt() : 1;
  } catch (const JsonError&) {
    return 1;
  }
}

}  // namespace

AuthenticateResponse::AuthenticateResponse(UserAuthenticateState state, const JsonNode& node, bool withTokens)
    : authenticateState(state), useTokens(withTokens) {
  const JsonNode credentials = node["credentials"];
  if (useTokens) {
    accessToken = Required(credentials["access"]);
    refreshToken = Required(credentials["refresh"]);
  }
  passwordToken = Required(credentials["token"]);
  user.currentAvatar = node["avatar"]["current"].ToInt();
  email = node["email"].ToText();
  phone = node["mobile_number"].ToText();
  hasSubmittedEmail = !email.isEmpty();
  hasSubmitedPhoneNumber = !phone.isEmpty();
  user.username = Required(node["velmora_id"]);
  nakamaCustomId = node.Get("nakama_id").ToText();
  user.uuid = node["uuid"].ToText();
  user.velmoraNumericId = Required(node["id"]);
  user.profileName = node["profile_name"].ToText();
  ReadLevel(node["level"]);
  ReadWallet(node["wallet"]);
  ReadWallet(node["asset"]["coupon"]);
  user.xp = Wallet->SetCurrency(CurrencyType::XP, node["xp"].ToLong());
  statisticsData = UserStatisticsData::FromProfile(node);
  ReadCosmetics(node);
}

// The level table may not have come yet: what this answer tells of it serves until then.
void AuthenticateResponse::ReadLevel(const JsonNode& node) {
  const int level = user.level = node["name"].ToInt();
  const qint64 start = node["start_point"].ToLong();
  auto& levels = Configuration()->LevelsDictionary;
  if (levels.Contains(level)) return;
  const auto utility = Texts();
  levels[level] = {utility->ReturnLevleStarType(level), start};
  levels[level + 1] = {utility->ReturnLevleStarType(level + 1), start + 100};
}

void AuthenticateResponse::ReadWallet(const JsonNode& amounts) {
  for (const JsonNode& entry : Reading::List(amounts))
    Wallet->SetCurrency(RewardRules::DetermineRewardType(entry["currency"]["name"].ToText()),
                        entry["amount"].ToLong());
}

void AuthenticateResponse::ReadCosmetics(const JsonNode& node) {
  const JsonNode assets = node["asset"];
  user.avatars = Owned(assets, "avatar");
  user.stickers = Owned(assets, "sticker");
  user.chatpacks = Owned(assets, "chat_pack");
  user.dices = Owned(assets, "dice");
  user.boards = Owned(assets, "board");
  user.pieces = Owned(assets, "piece");
  user.banners = Owned(assets, "banner");
  user.frames = Owned(assets, "frame");
  const JsonNode active = node["active_cosmetics"];
  user.currentDice = active["4"].ToInt();
  user.currentBoard = active["5"].ToInt();
  user.currentPiece = active["6"].ToInt();
  user.currentBanner = CurrentOrFirst(active, "8");
  user.currentFrame = CurrentOrFirst(active, "9");
}

void SignInRequest::AddDevice() {
  Payload["device_id"] = Configuration()->DeviceID;
  AddInstalledVersion();
}

void SignInRequest::AddInstalledVersion() {
  const auto utility = Texts();
  Payload["market"] = MarketNumber();
  Payload["current_bundle"] = utility->GetAndroidVersionCode();
  Payload["current_version"] = Configuration()->TechnicalVersion;
}

void SignInRequest::AddBuildVersion() {
  Payload["market"] = MarketNumber();
  Payload["current_bundle"] = Configuration()->ApkVersionCode;
  Payload["current_version"] = Configuration()->TechnicalVersion;
}

SignUpWithDeviceIdRequest::SignUpWithDeviceIdRequest(const QString& deviceId, const QString& password)
    : SignInRequest(UserAuthenticateState::Guest, "api/player/signup/guest/") {
  Payload["device_id"] = deviceId;
  Payload["password"] = password;
  AddInstalledVersion();
  okHttpStatusCodes.append(409);  // the device has an account already: the answer holds it
}

SignInGuestUserRequest::SignInGuestUserRequest(const QString& velmoraId, const QString& guestToken)
    : SignInRequest(UserAuthenticateState::Guest, "api/player/signin/guest/") {
  Payload["password"] = guestToken;
  Payload["velmora_id"] = velmoraId;
  AddDevice();
}

SignInWithEmailRequest::SignInWithEmailRequest(const QString& email, const QString& token)
    : SignInRequest(UserAuthenticateState::Email, "api/player/signin/email/") {
  Payload["email"] = email;
  Payload["password"] = token;
  AddDevice();
}

VerifyEmailRequest::VerifyEmailRequest(const QString& otp, const QString& email)
    : SignInRequest(UserAuthenticateState::Email, "api/player/signup/email/verify/") {
  Payload["email"] = email;
  Payload["otp"] = otp;
  AddBuildVersion();
}

VerifyPhoneNumberLoginRequest::VerifyPhoneNumberLoginRequest(const QString& otp, const QString& phoneNumber)
    : SignInRequest(UserAuthenticateState::Guest, "api/player/signin-mobile-verify/") {
  Payload["mobile_number"] = phoneNumber;
  Payload["otp"] = otp;
  AddBuildVersion();
}

VerifyLinkEmailRequest::VerifyLinkEmailRequest(const QString& otp, const QString& email)
    : SignInRequest(UserAuthenticateState::Email, "api/player/sync_email/verify/", true) {
  Payload["email"] = email;
  Payload["otp"] = otp;
}

RefreshTokenRequest::RefreshTokenRequest()
    : ServerRequest(RequestMethod::POST, "api/player/token/refresh/", false) {
  IsOfAccount = true;
  Payload["refresh"] = ServiceLocator::Find<AuthorizationManager>()->RefreshToken();
  Payload["device_id"] = Configuration()->DeviceID;
  Payload["market"] = MarketNumber();
  Payload["current_bundle"] = Configuration()->ApkVersionCode;
  Payload["current_version"] = Configuration()->TechnicalVersion;
}

std::shared_ptr<IData> RefreshTokenRequest::ExtractData(const JsonNode& node) {
  auto response = std::make_shared<RefreshTokenResponse>();
  response->token = Required(node["access"]);
  ServiceLocator::Find<AuthorizationManager>()->SetAccessToken(response->token);
  return response;
}

ResendOtpRequest::ResendOtpRequest(const QString& email, const QString& deviceId, bool isFake)
    : PlainPostRequest("api/player/resend/email/", false) {
  if (isFake) Link += "?fake=" + Encoded(Configuration()->gameConfig->testCode);
  Payload["email"] = email;
  Payload["device_id"] = deviceId;
}

ResendPhoneNumberOtpRequest::ResendPhoneNumberOtpRequest(const QString& phoneNumber,
                                                         PhoneNumberOtpMode otpMode)
    : PlainPostRequest("api/player/resend/mobile/", false) {
  Payload["mobile_number"] = phoneNumber;
  Payload["otp_mode"] = Name(otpMode);
}

LinkEmailForGuestUserRequest::LinkEmailForGuestUserRequest(const QString& email)
    : PlainPostRequest("api/player/sync_email/", true) {
  Payload["email"] = email;
}

LinkPhoneNumberRequest::LinkPhoneNumberRequest(const QString& phoneNumber, PhoneNumberOtpMode otpMode)
    : PlainPostRequest("api/player/verify_mobile/request/", true) {
  Payload["mobile_number"] = phoneNumber;
  Payload["otp_mode"] = Name(otpMode);
}

VerifyPhoneNumberRequest::VerifyPhoneNumberRequest(const QString& phoneNumber, const QString& otp)
    : PlainPostRequest("api/player/user_mobile/verify/", true) {
  Means401BadToken = false;  // but a wrong code
  Payload["mobile_number"] = phoneNumber;
  Payload["otp"] = otp;
}
