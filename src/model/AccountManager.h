#pragma once

#include "model/Boosters.h"
#include "model/User.h"
#include "model/UserStatisticsData.h"
#include "model/Wallet.h"
#include "platform/ServiceLocator.h"

enum class UserAuthenticateState {
  None = 0,
  Guest = 1,
  Email = 2,
  Phone = 3
};  // None: no account on this device

struct AuthenticationData {
  QString velmorraId = "", passwordToken = "", email = "", phone = "", password = "", id = "";
  QString lastTimeGotDailyReward = "", lastTimeSeenPoorRewardPopup = "";

  static constexpr auto Fields() {
    return std::tuple(
        JsonField("velmorraId", &AuthenticationData::velmorraId),
        JsonField("passwordToken", &AuthenticationData::passwordToken),
        JsonField("email", &AuthenticationData::email), JsonField("phone", &AuthenticationData::phone),
        JsonField("password", &AuthenticationData::password), JsonField("id", &AuthenticationData::id),
        JsonField("lastTimeGotDailyReward", &AuthenticationData::lastTimeGotDailyReward),
        JsonField("lastTimeSeenPoorRewardPopup", &AuthenticationData::lastTimeSeenPoorRewardPopup));
  }
};

struct UserAccountData {
  AuthenticationData authenticationData;
  UserAuthenticateState AuthenticateState = UserAuthenticateState::None;
  bool ProfileNameGiven = false;

  static constexpr auto Fields() {
    return std::tuple(JsonField("authenticationData", &UserAccountData::authenticationData),
                      JsonField("AuthenticateState", &UserAccountData::AuthenticateState),
                      JsonField("ProfileNameGiven", &UserAccountData::ProfileNameGiven));
  }
};

// Everything that the client knows of the signed-in player. The record with the credentials is stored,
// protected, whenever it changes; the rest is filled anew by each profile answer.
class AccountManager : public IService {
 public:
  AccountManager();

  std::shared_ptr<User> userModel;  // none until the first profile answer
  std::shared_ptr<Wallet> wallet = std::make_shared<Wallet>();
  UserStatisticsData statisticsData;
  OrderedMap<BoosterType, Booster> ActiveBoosters;
  QString NakamaCustomID;
  QDateTime AccountCreationTime;  // on the realtime server; invalid until it told
  bool IsLotteryWinner = false;
  bool HasSubmitedPhoneNumber = false;
  bool HasSubmittedEmail = false;

  UserAuthenticateState AuthenticateState() const { return data.AuthenticateState; }
  const QString& Id() const { return data.authenticationData.id; }
  const QString& VelmoraId() const { return data.authenticationData.velmorraId; }
  const QString& PasswordToken() const { return data.authenticationData.passwordToken; }
  const QString& Email() const { return data.authenticationData.email; }
  const QString& LastTimeGotDailyReward() const { return data.authenticationData.lastTimeGotDailyReward; }
  const QString& LastTimeSeenPoorRewardPopup() const {
    return data.authenticationData.lastTimeSeenPoorRewardPopup;
  }

  void SetAuthenticateState(UserAuthenticateState state) { Store(data.AuthenticateState, state); }
  void SetProfileNameGiven(bool given) { Store(data.ProfileNameGiven, given); }
  void SetId(const QString& id) { Store(data.authenticationData.id, id); }
  void SetVelmoraId(const QString& id) { Store(data.authenticationData.velmorraId, id); }
  void SetPasswordToken(const QString& token);
  void SetEmail(const QString& email) { Store(data.authenticationData.email, email); }
  void SetPhone(const QString& phone) { Store(data.authenticationData.phone, phone); }
  void SetLastTimeGotDailyReward(const QString& time) {
    data.authenticationData.lastTimeGotDailyReward = time;
  }
  void SetLastTimeSeenPoorRewardPopup(const QString& time) {
    Store(data.authenticationData.lastTimeSeenPoorRewardPopup, time);
  }

  // Flags of this device.
  bool IsTOSAgreed() const;
  void SetIsTOSAgreed(bool agreed);
  bool IsVoiceChatEnabled() const;
  void SetIsVoiceChatEnabled(bool enabled);
  bool HasSeenEnterName() const;
  void SetHasSeenEnterName(bool seen);
  bool HasSeenEnterEmail() const;
  void SetHasSeenEnterEmail(bool seen);

 private:
  template <class T>
  void Store(T& field, const T& value) {
    if (field == value) return;
    field = value;
    Save();
  }
  void Save();

  UserAccountData data;
};
