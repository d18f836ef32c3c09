#pragma once

#include "model/Boosters.h"
#include "model/DirectChatChannels.h"
#include "model/NakamaPersistentData.h"
#include "model/NakamaRewardRecords.h"
#include "model/NakamaSessionData.h"
#include "model/User.h"
#include "model/UserStatisticsData.h"
#include "model/Wallet.h"
#include "platform/ServiceLocator.h"

enum class UserAuthenticateState { None = 0, Guest = 1, Email = 2, Phone = 3 };  // None: no account here yet

struct AuthenticationData {
  QString velmorraId = "";
  QString passwordToken = "";
  QString email = "";
  QString phone = "";
  QString password = "";  // never written
  QString id = "";
  QString lastTimeGotDailyReward = "";
  QString lastTimeSeenPoorRewardPopup = "";

  JSON_FIELDS(AuthenticationData, velmorraId, passwordToken, email, phone, password, id,
              lastTimeGotDailyReward, lastTimeSeenPoorRewardPopup)
};

struct UserAccountData {
  AuthenticationData authenticationData;
  UserAuthenticateState AuthenticateState = UserAuthenticateState::None;
  bool ProfileNameGiven = false;

  JSON_FIELDS(UserAccountData, authenticationData, AuthenticateState, ProfileNameGiven)
};

// Everything that the client knows of the signed-in player. The record with the credentials lasts as long as
// the app is installed; what is public here is filled anew by the answers of the servers.
class AccountManager : public IService, public DirectChatChannels {
 public:
  AccountManager();

  std::shared_ptr<User> userModel = std::make_shared<User>();  // an empty one until the first profile answer
  std::shared_ptr<Wallet> wallet = std::make_shared<Wallet>();
  UserStatisticsData statisticsData;
  OrderedMap<BoosterType, Booster> ActiveBoosters;
  QString NakamaCustomID = "";
  // The last copies of what the realtime server keeps.
  std::optional<::NakamaSessionData> NakamaSessionData;
  std::optional<::NakamaPersistentData> NakamaPersistentData;
  std::optional<::NakamaRewardRecords> NakamaRewardRecords;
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
  void SetPasswordToken(const QString& token) { Store(data.authenticationData.passwordToken, token); }
  void SetEmail(const QString& email) { Store(data.authenticationData.email, email); }
  void SetPhone(const QString& phone) { Store(data.authenticationData.phone, phone); }
  void SetLastTimeSeenPoorRewardPopup(const QString& time) {
    Store(data.authenticationData.lastTimeSeenPoorRewardPopup, time);
  }
  // Reaches the store with the next change of another value.
  void SetLastTimeGotDailyReward(const QString& time) {
    data.authenticationData.lastTimeGotDailyReward = time;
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
    field = value;
    Save();
  }
  void Load();
  void Save() const;

  UserAccountData data;
};

inline std::shared_ptr<AccountManager> Account() {
  return ServiceLocator::Find<AccountManager>();
}
