#pragma once

#include "backend/ServerRequest.h"
#include "model/AccountManager.h"

enum class PhoneNumberOtpMode { SMS = 0, Bale = 1 };

// The player's full profile, which every sign-in and every change of the profile answers.
struct AuthenticateResponse : IData {
  QString accessToken, refreshToken;  // only when read with tokens
  QString passwordToken;              // signs in again later
  QString email, phone;
  bool hasSubmittedEmail = false, hasSubmitedPhoneNumber = false;
  QString nakamaCustomId;
  User user;
  std::shared_ptr<::Wallet> Wallet = std::make_shared<::Wallet>();
  UserStatisticsData statisticsData;
  UserAuthenticateState authenticateState = UserAuthenticateState::None;
  bool useTokens = false;

  AuthenticateResponse() = default;
  AuthenticateResponse(UserAuthenticateState state, const JsonNode& node, bool useTokens);

 private:
  void ReadLevel(const JsonNode& level);
  void ReadWallet(const JsonNode& amounts);
  void ReadCosmetics(const JsonNode& node);
};

struct RefreshTokenResponse : IData {
  QString token;
};

// The answer to a request for a code: nothing in it is read.
using SignUpWithEmailOtpResponse = EmptyResponse;

// Answered with the profile and new tokens.
class SignInRequest : public ServerRequest {
 public:
  using Response = AuthenticateResponse;

 protected:
  SignInRequest(UserAuthenticateState state, const char* link, bool needToken = false)
      : ServerRequest(RequestMethod::POST, link, needToken), state(state) {
    IsOfAccount = true;  // the one that it signs in, or leaves
  }
  std::shared_ptr<IData> ExtractData(const JsonNode& node) override {
    return std::make_shared<AuthenticateResponse>(state, node, true);
  }
  void AddDevice();            // and the installed app
  void AddInstalledVersion();  // what the device says of the app
  void AddBuildVersion();      // what the build says of itself

 private:
  UserAuthenticateState state;
};

// Answered by its status alone.
class PlainPostRequest : public ServerRequest {
 public:
  using Response = EmptyResponse;

 protected:
  PlainPostRequest(const QString& link, bool needToken)
      : ServerRequest(RequestMethod::POST, link, needToken) {}
  std::shared_ptr<IData> ExtractData(const JsonNode&) override { return std::make_shared<EmptyResponse>(); }
};

struct SignUpWithDeviceIdRequest : SignInRequest {
  SignUpWithDeviceIdRequest(const QString& deviceId, const QString& password);
};

struct SignInGuestUserRequest : SignInRequest {
  SignInGuestUserRequest(const QString& velmoraId, const QString& guestToken);
};

struct SignInWithEmailRequest : SignInRequest {
  SignInWithEmailRequest(const QString& email, const QString& token);
};

struct VerifyEmailRequest : SignInRequest {
  VerifyEmailRequest(const QString& otp, const QString& email);
};

struct VerifyPhoneNumberLoginRequest : SignInRequest {
  VerifyPhoneNumberLoginRequest(const QString& otp, const QString& phoneNumber);
};

struct VerifyLinkEmailRequest : SignInRequest {
  VerifyLinkEmailRequest(const QString& otp, const QString& email);
};

class RefreshTokenRequest : public ServerRequest {
 public:
  using Response = RefreshTokenResponse;
  RefreshTokenRequest();

 protected:
  std::shared_ptr<IData> ExtractData(const JsonNode& node) override;
};

struct ResendOtpRequest : PlainPostRequest {
  ResendOtpRequest(const QString& email, const QString& deviceId, bool isFake);
};

struct ResendPhoneNumberOtpRequest : PlainPostRequest {
  ResendPhoneNumberOtpRequest(const QString& phoneNumber, PhoneNumberOtpMode otpMode);
};

struct LinkEmailForGuestUserRequest : PlainPostRequest {
  explicit LinkEmailForGuestUserRequest(const QString& email);
};

struct LinkPhoneNumberRequest : PlainPostRequest {
  LinkPhoneNumberRequest(const QString& phoneNumber, PhoneNumberOtpMode otpMode);
};

struct VerifyPhoneNumberRequest : PlainPostRequest {
  VerifyPhoneNumberRequest(const QString& phoneNumber, const QString& otp);
};
